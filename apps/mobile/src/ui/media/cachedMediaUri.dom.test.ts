import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { useCachedMediaUri } from "./cachedMediaUri";

const disk = vi.hoisted(() => ({
  known: new Map<string, string>(),
  answers: new Map<string, (copy: string | null) => void>(),
  downloads: [] as string[],
}));

vi.mock("#/session/mediaCache", () => ({
  peekCachedMedia: (url: string) => (url.startsWith("http") ? disk.known.get(url) : null),
  getCachedMediaUri: (url: string) =>
    new Promise((resolve) => {
      disk.answers.set(url, resolve);
    }),
  ensureCachedMedia: async (url: string) => void disk.downloads.push(url),
}));

const answer = (url: string, copy: string | null) => act(async () => disk.answers.get(url)?.(copy));

beforeEach(() => {
  disk.known.clear();
  disk.downloads.length = 0;
});

test("a late answer for the previous photo never replaces the current one", async () => {
  const { result, rerender } = renderHook(useCachedMediaUri, { initialProps: "https://a/1" });
  expect(result.current).toEqual({ uri: null, ready: false });
  rerender("https://a/2");
  await answer("https://a/2", null);
  await answer("https://a/1", "file:///1");
  expect(result.current).toEqual({ uri: "https://a/2", ready: true });
  expect(disk.downloads, "kept for the next time").toEqual(["https://a/2"]);
});

test("a photo whose copy is known is drawn at once", () => {
  disk.known.set("https://a/1", "file:///1");
  const drawn = (uri: string | null) => {
    const states: unknown[] = [];
    renderHook(() => states.push(useCachedMediaUri(uri).uri));
    return states;
  };
  expect(drawn("https://a/1")).toEqual(["file:///1"]);
  expect(drawn("file:///picked.jpg")).toEqual(["file:///picked.jpg"]);
  expect(drawn(null)).toEqual([null]);
});

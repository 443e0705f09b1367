import { afterAll, beforeEach, expect, it, vi } from "vitest";
import { files } from "#/platform/storage/files";
import { startTestServer } from "#/testing/server";
import { discardViewedDocuments, downloadDocument } from "./viewedDocument";

const server = await startTestServer();
afterAll(() => server.stop());
beforeEach(() => server.answerWith(() => ({ status: 200, body: "paper" })));

const url = `${server.origin}/act.pdf`;
const exists = (uri: string) => files.exists(uri);
const isGone = (uri: string) => vi.waitFor(async () => expect(await exists(uri)).toBe(false));

it("keeps a paper that another application may still read, until the next one is opened", async () => {
  const [viewer, other] = [new AbortController(), new AbortController()];
  const left = await downloadDocument(url, viewer.signal);
  const open = await downloadDocument(url, other.signal);
  viewer.abort();
  expect(await exists(left)).toBe(true);
  const next = await downloadDocument(url, new AbortController().signal);
  await isGone(left);
  expect([await exists(open), await exists(next)]).toEqual([true, true]);
  discardViewedDocuments();
  await isGone(next);
});

it("leaves nothing of a paper whose download failed or whose viewer has closed", async () => {
  const viewer = new AbortController();
  server.answerWith(() => {
    viewer.abort();
    return { status: 200, body: "paper" };
  });
  await expect(downloadDocument(url, viewer.signal)).rejects.toThrow();
  server.answerWith(() => ({ status: 404, body: "gone" }));
  await expect(downloadDocument(url, new AbortController().signal)).rejects.toThrow("404");
  await vi.waitFor(async () => expect(await files.list(`${files.cacheDir}/viewed`)).toEqual([]));
});

import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { createDedupStore } from "./dedup";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it("remembers a notification for ten minutes after its first arrival", () => {
  const store = createDedupStore();
  expect(store.markSeen("a")).toBe(false);
  vi.advanceTimersByTime(540_000);
  expect(store.markSeen("a")).toBe(true);
  vi.advanceTimersByTime(60_000);
  expect(store.hasSeen("a")).toBe(true);
  vi.advanceTimersByTime(1);
  expect(store.hasSeen("a")).toBe(false);
  expect(store.markSeen("a")).toBe(false);
  expect(store.markSeen("a")).toBe(true);
});

it("removes old ids, and keeps those of the last ten minutes", () => {
  const store = createDedupStore(1_000);
  for (let id = 0; id < 49; id += 1) store.markSeen(`old ${id}`);
  vi.advanceTimersByTime(1_001);
  store.markSeen("fresh");
  expect(store.size()).toBe(50);
  store.markSeen("next");
  expect(store.size()).toBe(2);
  expect(store.hasSeen("fresh")).toBe(true);
});

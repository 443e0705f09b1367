/*
 * Plays several starts of the application within one process: each builds a new `QueryClient`,
 * restores the stored copy into it and then follows its changes. Between starts the data travels
 * through `localStorage`, where the tests also read, alter or damage it. The module under test is
 * loaded once, so its waiting write, its timer and its last written lines are shared by all starts
 * and are reset before each test. Time is faked, which lets a test step over the write interval or
 * over days.
 */
import { QueryClient } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { setForeground } from "#/testing/socket";
import {
  clearPersistedQueryCache,
  isOfflineReadCacheKey,
  keepQueries,
  restoreQueries,
} from "./queryPersist";

const STORED = "query-cache/quorvel-offline-query-cache";
const DAY_MS = 24 * 60 * 60_000;
const TASK = ["tasks", "detail", "t1", "performer"];
const CHAT = ["messages", "list", "t1"];

beforeEach(() => {
  vi.useFakeTimers();
  // Clears the module's variables as well as the entry. Lines remembered from an earlier test
  // could otherwise make a write look unnecessary.
  clearPersistedQueryCache();
});
afterEach(() => vi.useRealTimers());

/** The application's cache after a start. */
async function start() {
  // Restoring comes before following, so that the still empty cache can't replace the copy.
  const queryClient = new QueryClient();
  await restoreQueries(queryClient);
  keepQueries(queryClient);
  return queryClient;
}

it.each([
  [true, ["tasks", "t1", "route"]],
  [true, ["tasks", "t1", "route", "party"]],
  [true, ["tasks", "my-active", "customer", "active"]],
  [true, TASK],
  [true, ["tasks", "incident", "t1"]],
  [true, ["tasks", "waybill", "t1"]],
  [true, CHAT],
  [true, ["categories", "active", "Тверь"]],
  [false, ["tasks", "feed"]],
  [false, ["tasks", "questions", "t1"]],
  [false, ["messages", "unread-count", "t1"]],
  [false, ["users", "me", "limits"]],
])("keeps (%s) %j", (kept, key) => {
  expect(isOfflineReadCacheKey(key)).toBe(kept);
});

it("shows the kept data again after a start, whether or not its last refresh failed", async () => {
  const cache = await start();
  cache.setQueryData(TASK, { title: "Шкаф\n«Прага»" });
  cache.setQueryData(CHAT, { pages: [{ items: [1] }], pageParams: [null] });
  cache.setQueryData(["users", "me"], { name: "Игорь" });
  // The failed refresh leaves the data in place but turns the query's status to "error". The copy
  // stores no status, and restoring sets "success".
  const refresh = cache.fetchQuery({
    queryKey: TASK,
    queryFn: () => Promise.reject(new Error("no network")),
    retry: false,
  });
  await expect(refresh).rejects.toThrow();
  vi.advanceTimersByTime(1_000);

  const next = await start();
  expect(next.getQueryState(TASK)).toMatchObject({
    status: "success",
    data: { title: "Шкаф\n«Прага»" },
    dataUpdatedAt: cache.getQueryState(TASK)?.dataUpdatedAt,
  });
  expect(next.getQueryData(CHAT)).toEqual({ pages: [{ items: [1] }], pageParams: [null] });
  expect(next.getQueryData(["users", "me"])).toBeUndefined();

  // Nobody has opened these since the start, and they are still there hours later.
  vi.advanceTimersByTime(DAY_MS);
  // This change writes the whole copy anew from memory. Had the chat been collected after the
  // default five minutes, it would be missing from that copy and from the next start.
  next.setQueryData(TASK, { title: "Стол" });
  vi.advanceTimersByTime(1_000);
  expect((await start()).getQueryData(CHAT)).toBeDefined();
});

it("counts all data from before the start as outdated", async () => {
  (await start()).setQueryData(TASK, { title: "Шкаф" });
  vi.advanceTimersByTime(1_000);
  expect((await start()).getQueryState(TASK)?.isInvalidated).toBe(true);
});

it("shows after an update what the new version can still read", async () => {
  const waybill = {
    edition: 2,
    reason: "in_transit",
    generatedAt: "2026-03-01T09:00:00Z",
    pdfSha256: "0".repeat(64),
    downloadUrl: "https://files.example.ru/2.pdf",
    localUri: "file:///documents/media-cache/2.pdf",
  };
  const cache = await start();
  cache.setQueryData(TASK, { role: "performer-accepted", task: { title: "Шкаф" } });
  cache.setQueryData(["tasks", "waybill", "t1"], waybill);
  vi.advanceTimersByTime(1_000);
  const copy = localStorage.getItem(STORED) ?? "";
  // Only the head line names the version. Another one there sends every query through `readAnew`,
  // which drops the task and keeps the waybill, each judged by itself.
  localStorage.setItem(STORED, copy.replace(/"writtenBy":"[^"]+"/, '"writtenBy":"0.9.0"'));

  const next = await start();
  expect(next.getQueryData(TASK)).toBeUndefined();
  expect(next.getQueryData(["tasks", "waybill", "t1"])).toEqual(waybill);
});

it("forgets what is older than a week, each piece by its own age", async () => {
  const cache = await start();
  // Without this the chat would leave memory after five minutes and be missing from the write on
  // day 4. Its absence later would then prove nothing about its age.
  cache.setDefaultOptions({ queries: { gcTime: Number.POSITIVE_INFINITY } });
  cache.setQueryData(CHAT, "old");
  vi.advanceTimersByTime(4 * DAY_MS);
  cache.setQueryData(TASK, "newer");
  // It is day 8 now: the chat is 8 days old and past the limit of 7, the task is 4 days old.
  vi.advanceTimersByTime(4 * DAY_MS);
  const next = await start();
  expect([next.getQueryData(CHAT), next.getQueryData(TASK)]).toEqual([undefined, "newer"]);
  vi.advanceTimersByTime(4 * DAY_MS);
  expect((await start()).getQueryData(TASK)).toBeUndefined();
});

it("writes once a second at most, and not at all when nothing kept has changed", async () => {
  const cache = await start();
  const write = vi.spyOn(Storage.prototype, "setItem");
  // 50 changes, 40 ms apart, span 2,000 ms. The first starts the timer and later ones only replace
  // what waits, so writes fall at about 1,000 and 2,000 ms.
  for (let count = 0; count < 50; count += 1) {
    cache.setQueryData(TASK, { count });
    vi.advanceTimersByTime(40);
  }
  expect(write).toHaveBeenCalledTimes(2);
  // The feed isn't kept, yet its event starts the timer, too. The lines then equal those last
  // written, and `writeWaiting` returns early.
  cache.setQueryData(["tasks", "feed"], []);
  vi.advanceTimersByTime(1_000);
  expect(write).toHaveBeenCalledTimes(2);
  write.mockRestore();
});

it("an application that ends in the background has kept what it had just heard", async () => {
  const cache = await start();
  cache.setQueryData(TASK, "handed over");
  vi.advanceTimersByTime(0);
  // The one-second timer hasn't fired yet, so the write has to come from leaving the foreground.
  setForeground(false);
  expect((await start()).getQueryData(TASK)).toBe("handed over");
});

it("a write that waits at sign-out does not bring the old data back", async () => {
  const cache = await start();
  cache.setQueryData(TASK, "a secret");
  vi.advanceTimersByTime(1_000);
  // Starts a second timer, which is still pending when the copy is cleared.
  cache.setQueryData(TASK, "another");
  clearPersistedQueryCache();
  expect(localStorage.getItem(STORED)).toBeNull();
  vi.advanceTimersByTime(5_000);
  expect(localStorage.getItem(STORED)).toBeNull();
});

it("a damaged copy counts as none", async () => {
  // `readCopy` takes lines in pairs, so the lone half line is never parsed. The head is what
  // condemns this copy: its timestamp is far beyond the maximum age and it has no buster, so the
  // restore removes the entry.
  localStorage.setItem(STORED, '{"timestamp":1}\n{"queryKey"');
  expect((await start()).getQueryCache().getAll()).toEqual([]);
  expect(localStorage.getItem(STORED)).toBeNull();
});

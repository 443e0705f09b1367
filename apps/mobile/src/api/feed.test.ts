/*
 * Checks the feed's pure helpers without rendering a hook: which task objects survive a new
 * answer, and how overlapping pages become one list.
 */
import type { TasksFeedItem } from "@quorvel/contract/performer-task-view";
import { expect, test } from "vitest";
import { feedItems, keepEqualItems } from "./feed";

const item = (id: string, title = id): TasksFeedItem => ({
  id,
  title,
  category: "COURIER",
  subcategoryId: null,
  performerNetKop: 57_600,
  priceGrossKop: 60_000,
  distanceM: 900,
  city: "Тверь",
  locationApprox: { lat: 56.8587, lng: 35.9176 },
  scheduledAt: "2026-03-05T11:30:00.000Z",
  isUrgent: false,
  requiresCompletionPhoto: false,
  hasMeetingPoint: false,
});

/**
 * The helpers look only at the items, so the cursor, radius and page parameters can be the same
 * for each page.
 */
const feed = (...pages: TasksFeedItem[][]) => ({
  pages: pages.map((items) => ({ items, nextCursor: null, appliedRadiusM: 5000 })),
  pageParams: pages.map(() => undefined),
});

test("all tasks keep their objects when another one changes or leaves the feed", () => {
  const before = feed([item("a"), item("b")], [item("c"), item("d")]);
  const now = keepEqualItems(before, feed([item("b"), item("c", "new title")], [item("d")]));
  const [b, c, d] = feedItems(now);
  // The former "a" is skipped, so that each remaining task is compared with its own earlier object
  // and not with the one at its place.
  const [, oldB, oldC, oldD] = feedItems(before);
  expect([b === oldB, c === oldC, d === oldD]).toEqual([true, false, true]);
  expect(c?.title).toBe("new title");
});

test("an equal answer changes nothing", () => {
  const before = feed([item("a")], [item("b")]);
  // Compares by identity: equal content in a new object would fail here.
  expect(keepEqualItems(before, feed([item("a")], [item("b")]))).toBe(before);
});

test("a task that moved to the next page while the pages loaded is listed once", () => {
  expect(
    feedItems(feed([item("a"), item("b")], [item("b"), item("c")])).map(({ id }) => id),
  ).toEqual(["a", "b", "c"]);
});

/*
 * Checks which tasks the feed shows while searches change, and how its pages are merged. The first
 * test drives the hook through a failing server. The others call the pure helpers on hand-made
 * pages, where object identity matters as much as content.
 */
import type { TasksFeedItem } from "@quorvel/contract/performer-task-view";
import { act, waitFor } from "@testing-library/react";
import { useState } from "react";
import { expect, it } from "vitest";
import { answer, ok, render } from "#/testing/hooks";

const { feedItems, keepEqualItems, useNearbyTasks } = await import("./feed");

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

const page = (items: TasksFeedItem[]) => ({ items, nextCursor: null, appliedRadiusM: 5000 });
const feed = (...pages: TasksFeedItem[][]) => ({
  pages: pages.map(page),
  pageParams: pages.map(() => undefined),
});

// The first search has no category. Moving leaves it undefined on both sides, so the one loaded
// task stays; "LOADING" differs from undefined, so nothing is left.
it.each([
  ["stay while the performer moves", { lat: 56.9, lng: 35.9 }, 1],
  ["go with their category", { category: "LOADING" }, 0],
])("tasks %s and the server is in trouble", async (_, next, left) => {
  const task = item("0b0e2f30-0000-4000-8000-000000000001");
  answer({ "GET /tasks/feed": ok(page([task])) });
  const feed = render(() => {
    const [search, setSearch] = useState({});
    return { ...useNearbyTasks(search), setSearch };
  });
  await waitFor(() => expect(feedItems(feed.current.data)).toHaveLength(1));

  answer({ "GET /tasks/feed": { status: 500 } });
  act(() => feed.current.setSearch(next));
  // Until the new search fails, the former tasks are shown as placeholder data in both cases.
  // Counting earlier would not test what stays after the failure.
  await waitFor(() => expect(feed.current.isError).toBe(true));
  expect(feedItems(feed.current.data)).toHaveLength(left);
});

it("all tasks keep their objects when another one changes or leaves the feed", () => {
  const before = feed([item("a"), item("b")], [item("c"), item("d")]);
  // Task "a" is gone, so "b" moves to the front and "c" crosses from the second page to the first.
  // Only "c" has new content and may become a new object.
  const now = keepEqualItems(before, feed([item("b"), item("c", "new title")], [item("d")]));
  const [b, c, d] = feedItems(now);
  const [, oldB, oldC, oldD] = feedItems(before);
  expect([b === oldB, c === oldC, d === oldD]).toEqual([true, false, true]);
  expect(c?.title).toBe("new title");
});

it("an equal answer changes nothing", () => {
  const before = feed([item("a")], [item("b")]);
  expect(keepEqualItems(before, feed([item("a")], [item("b")]))).toBe(before);
});

it("a task that moved to the next page while the pages loaded is listed once", () => {
  expect(
    feedItems(feed([item("a"), item("b")], [item("b"), item("c")])).map(({ id }) => id),
  ).toEqual(["a", "b", "c"]);
});

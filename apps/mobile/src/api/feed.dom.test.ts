import { act, waitFor } from "@testing-library/react";
import { useState } from "react";
import { expect, it } from "vitest";
import { answer, ok, render } from "#/testing/hooks";

const { feedItems, useNearbyTasks } = await import("./feed");

const task = {
  id: "0b0e2f30-0000-4000-8000-000000000001",
  title: "Отвезти ключи",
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
};

it.each([
  ["stay while the performer moves", { lat: 56.9, lng: 35.9 }, 1],
  ["go with their category", { category: "LOADING" }, 0],
])("tasks %s and the server is in trouble", async (_, next, left) => {
  answer({ "GET /tasks/feed": ok({ items: [task], nextCursor: null, appliedRadiusM: 5000 }) });
  const feed = render(() => {
    const [search, setSearch] = useState({});
    return { ...useNearbyTasks(search), setSearch };
  });
  await waitFor(() => expect(feedItems(feed.current.data)).toHaveLength(1));

  answer({ "GET /tasks/feed": { status: 500 } });
  act(() => feed.current.setSearch(next));
  await waitFor(() => expect(feed.current.isError).toBe(true));
  expect(feedItems(feed.current.data)).toHaveLength(left);
});

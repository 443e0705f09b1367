import type { ObserverFeedTask } from "@quorvel/contract/observer";
import { QueryClientProvider } from "@tanstack/react-query";
import { act, renderHook, waitFor } from "@testing-library/react";
import { createElement, type ReactNode } from "react";
import { expect, test } from "vitest";
import { answer, asked, cache, ok } from "#/testing/hooks";

const { useObserverFeed } = await import("./observer");

const task = (taskId: string, lat = 56.85): ObserverFeedTask => ({
  taskId: `3f0e8a52-6f7a-4b43-9d0c-6f1f5a1d2c${taskId}`,
  categoryCode: "LOAD",
  subcategoryCode: null,
  title: "Поднять холодильник",
  priceTotalKop: 180_000,
  scheduledAt: "2026-03-05T11:30:00.000Z",
  displayStatus: "available",
  approximateCoord: { lat, lng: 35.9 },
});
const feed = (...tasks: ObserverFeedTask[]) => ok({ tasks, precisionM: 300, zoneCode: "TVER" });

const renderFeed = () =>
  renderHook((bbox: string) => useObserverFeed({ zoneCode: "TVER", bbox }), {
    initialProps: "35.84,56.80,35.96,56.92",
    wrapper: ({ children }: { children: ReactNode }) =>
      createElement(QueryClientProvider, { client: cache }, children),
  });

test("a task that the next box also holds keeps its object, even if it is listed twice", async () => {
  answer({ "GET /observer/feed": feed(task("01"), task("02"), task("02", 56.87)) });
  const { result, rerender } = renderFeed();
  await waitFor(() => expect(result.current.data?.tasks).toHaveLength(3));
  expect(asked()).toEqual(["GET /observer/feed?zoneCode=TVER&bbox=35.84%2C56.80%2C35.96%2C56.92"]);
  const [, second, third] = result.current.data?.tasks ?? [];

  answer({ "GET /observer/feed": feed(task("03"), task("02"), task("02", 56.87)) });
  rerender("35.85,56.80,35.97,56.92");
  expect(result.current.data?.tasks[1], "until the answer is there").toBe(second);
  await waitFor(() => expect(result.current.isPlaceholderData).toBe(false));
  expect(result.current.data?.tasks[1]).toBe(second);
  expect(result.current.data?.tasks[2]).toBe(third);
});

test("the former box's tasks don't reappear while a failed box is asked for again", async () => {
  answer({ "GET /observer/feed": feed(task("01")) });
  const { result, rerender } = renderFeed();
  await waitFor(() => expect(result.current.data).toBeDefined());

  answer({ "GET /observer/feed": { status: 500 } });
  rerender("35.85,56.80,35.97,56.92");
  await waitFor(() => expect(result.current.isError).toBe(true));
  await act(async () => void result.current.refetch());
  expect(result.current).toMatchObject({ isFetching: true, data: undefined });
});

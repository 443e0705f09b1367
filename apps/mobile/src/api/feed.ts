import {
  type TasksFeedItem,
  type TasksFeedResponse,
  TasksFeedResponseSchema,
} from "@quorvel/contract/performer-task-view";
import {
  type InfiniteData,
  infiniteQueryOptions,
  keepPreviousData,
  type QueryClient,
  replaceEqualDeep,
  useInfiniteQuery,
  useQueryClient,
} from "@tanstack/react-query";
import { useState } from "react";
import { FRESH_MS, POLL_MS } from "./freshness";
import { type FeedSearch, nearbyTasksKey, taskFeedRoot } from "./keys";
import { apiGet, parseResponse } from "./request/client";
import { query } from "./request/path";
import { useIsShown } from "./request/screenShown";

type Pages = InfiniteData<TasksFeedResponse, string | undefined>;

const nearbyTasksQuery = (search: FeedSearch) =>
  infiniteQueryOptions({
    queryKey: nearbyTasksKey(search),
    queryFn: async ({ pageParam: cursor }) => {
      const answer = await apiGet(`/tasks/feed${query({ ...ordered(search), cursor })}`);
      // Touch the schema only here: building it takes time, and the request is already on its way.
      return parseResponse(answer, TasksFeedResponseSchema);
    },
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.openTasks,
    structuralSharing: (before, now) => keepEqualItems(before as Pages | undefined, now as Pages),
  });

/** Loads the feed's first tasks before its screen opens. */
export const prefetchNearbyTasks = (cache: QueryClient): void =>
  void cache.prefetchInfiniteQuery(nearbyTasksQuery({}));

/**
 * Tasks near a point. A new search shows the former one's tasks until its own have loaded. If
 * loading fails, tasks of the same category stay: only the performer has moved.
 */
export function useNearbyTasks(search: FeedSearch) {
  const feed = useInfiniteQuery({
    ...nearbyTasksQuery(search),
    refetchInterval: POLL_MS.usual,
    placeholderData: keepPreviousData,
    enabled: useIsShown(),
  });
  const { data, isPlaceholderData } = feed;
  const { category } = search;
  const [answered, setAnswered] = useState({ data, category });
  if (data && !isPlaceholderData && data !== answered.data) setAnswered({ data, category });
  return { ...feed, data: data ?? (answered.category === category ? answered.data : undefined) };
}

const ordered = ({ lat, lng, radiusM, originLat, originLng, category }: FeedSearch) => ({
  lat,
  lng,
  radiusM,
  originLat,
  originLng,
  category,
});

/**
 * Keeps the same object for each task that hasn't changed, also at another place in the list. When
 * a task leaves the feed, the cards below it move up and needn't be drawn again.
 */
export function keepEqualItems(before: Pages | undefined, now: Pages): Pages {
  // The library often calls this with equal data: then the former object must come back.
  if (!before || replaceEqualDeep(before, now) === before) return before ?? now;
  const known = new Map(before.pages.flatMap(({ items }) => items).map((item) => [item.id, item]));
  const kept = (item: TasksFeedItem) => replaceEqualDeep(known.get(item.id), item);
  return { ...now, pages: now.pages.map((page) => ({ ...page, items: page.items.map(kept) })) };
}

/** The tasks of all pages, each once: one that moved while they loaded is on two of them. */
export function feedItems(data: Pages | undefined): TasksFeedItem[] {
  const items = data?.pages.flatMap(({ items }) => items) ?? [];
  return [...new Map(items.map((item) => [item.id, item])).values()];
}

/** Removes a task from the feed before the feed is read again. */
export function leaveFeed(cache: QueryClient, taskId: string): void {
  const without = (page: TasksFeedResponse) => ({
    ...page,
    items: page.items.filter(({ id }) => id !== taskId),
  });
  cache.setQueriesData<Pages>(
    { queryKey: taskFeedRoot },
    (feed) => feed && { ...feed, pages: feed.pages.map(without) },
  );
}

/** The task as the feed shows it. A screen can show this until the task itself has loaded. */
export function useKnownFromFeed(taskId: string): TasksFeedItem | undefined {
  const feeds = useQueryClient().getQueriesData<Pages>({ queryKey: taskFeedRoot });
  return feeds.flatMap(([, data]) => feedItems(data)).find(({ id }) => id === taskId);
}

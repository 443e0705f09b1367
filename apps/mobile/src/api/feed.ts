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
      // Named only now: the schema is built while nothing waits for it.
      return parseResponse(answer, TasksFeedResponseSchema);
    },
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.openTasks,
    structuralSharing: (before, now) => keepEqualItems(before as Pages | undefined, now as Pages),
  });

/** Asks for the tasks that the feed opens with, before it is there. */
export const prefetchNearbyTasks = (cache: QueryClient): void =>
  void cache.prefetchInfiniteQuery(nearbyTasksQuery({}));

/**
 * Tasks near a point. Another search shows the tasks of the one before until its own arrive; of the
 * same category they stay when those don't come: the point moves along with the performer.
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
 * Keeps the record of each task that hasn't changed, wherever it stands now: one that leaves the feed
 * moves all below it, and their cards needn't be drawn again.
 */
export function keepEqualItems(before: Pages | undefined, now: Pages): Pages {
  // The library compares what it gave before with the same data again and again.
  if (!before || replaceEqualDeep(before, now) === before) return before ?? now;
  const known = new Map(before.pages.flatMap(({ items }) => items).map((item) => [item.id, item]));
  const kept = (item: TasksFeedItem) => replaceEqualDeep(known.get(item.id), item);
  return { ...now, pages: now.pages.map((page) => ({ ...page, items: page.items.map(kept) })) };
}

/** The tasks of all pages. One that moved between two answers may stand in both. */
export function feedItems(data: Pages | undefined): TasksFeedItem[] {
  const items = data?.pages.flatMap(({ items }) => items) ?? [];
  return [...new Map(items.map((item) => [item.id, item])).values()];
}

/** Takes a task off the lists of open ones before they are read again. */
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

/** What the feed has told of a task: something to show until the task itself is there. */
export function useKnownFromFeed(taskId: string): TasksFeedItem | undefined {
  const feeds = useQueryClient().getQueriesData<Pages>({ queryKey: taskFeedRoot });
  return feeds.flatMap(([, data]) => feedItems(data)).find(({ id }) => id === taskId);
}

import {
  type ObserverFeedQuery,
  type ObserverFeedResponse,
  ObserverFeedResponseSchema,
  ObserverZoneStatsResponseSchema,
  ObserverZonesResponseSchema,
} from "@quorvel/contract/observer";
import { replaceEqualDeep, useQuery, useQueryClient } from "@tanstack/react-query";
import { FRESH_MS, POLL_MS } from "./freshness";
import { observerFeedKey, observerZoneStatsKey, observerZonesKey } from "./keys";
import { query } from "./request/path";
import { getAs } from "./request/requests";

/** The feed needs a zone, and its screen stays open all the time, so missing zones are polled. */
export const useObserverZones = () =>
  useQuery({
    queryKey: observerZonesKey(),
    queryFn: () => getAs(ObserverZonesResponseSchema, "/observer/zones"),
    staleTime: FRESH_MS.setup,
    refetchInterval: ({ state }) => (state.data ? false : POLL_MS.observer),
  });

type Options = { enabled?: boolean };

/** The tasks within a box of the map. A new box shows the former one's tasks until its own load. */
export function useObserverFeed(
  { zoneCode, bbox, category }: ObserverFeedQuery,
  { enabled = true }: Options = {},
) {
  const cache = useQueryClient();
  const queryKey = observerFeedKey({ zoneCode, bbox, category });
  return useQuery({
    queryKey,
    queryFn: () =>
      getAs(ObserverFeedResponseSchema, `/observer/feed${query({ zoneCode, bbox, category })}`),
    enabled,
    staleTime: FRESH_MS.openTasks,
    refetchInterval: POLL_MS.observer,
    // After a failure, the former box's tasks would appear and disappear with every new try.
    placeholderData: (before: ObserverFeedResponse | undefined) =>
      cache.getQueryState(queryKey)?.errorUpdateCount ? undefined : before,
    // With a `select`, the library also passes the former box's answer to `structuralSharing`.
    select: asItIs,
    structuralSharing: (before, now) =>
      keepEqualTasks(before as ObserverFeedResponse | undefined, now as ObserverFeedResponse),
  });
}

const asItIs = (feed: ObserverFeedResponse) => feed;

/**
 * Keeps the same object for each task that hasn't changed, so that its pin and its row aren't drawn
 * again. Tasks are compared as a whole, as the feed may hold one id twice, at different places.
 */
function keepEqualTasks(
  before: ObserverFeedResponse | undefined,
  now: ObserverFeedResponse,
): ObserverFeedResponse {
  if (!before || replaceEqualDeep(before, now) === before) return before ?? now;
  const known = new Map(before.tasks.map((task) => [JSON.stringify(task), task]));
  return { ...now, tasks: now.tasks.map((task) => known.get(JSON.stringify(task)) ?? task) };
}

export const useObserverZoneStats = (zoneCode: string, { enabled = true }: Options = {}) =>
  useQuery({
    queryKey: observerZoneStatsKey(zoneCode),
    queryFn: () =>
      getAs(ObserverZoneStatsResponseSchema, `/observer/zone-stats${query({ zoneCode })}`),
    enabled: enabled && zoneCode !== "",
    staleTime: FRESH_MS.settled,
  });

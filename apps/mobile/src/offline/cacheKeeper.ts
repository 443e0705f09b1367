import type { TasksMyActiveResponse } from "@quorvel/contract/task-lists";
import type { InfiniteData, Query, QueryClient, QueryKey } from "@tanstack/react-query";
import { myTasksKey, myTasksRoot } from "#/api/keys";
import { isOnline } from "#/base/connectivity";
import { keepMedia } from "#/session/mediaCache";
import { isOfflineReadCacheKey } from "#/session/queryPersist";
import { afterScreen } from "./afterScreen";
import { mediaOf } from "./media";

/**
 * Fetches cached data that went out of date while no screen shows it. Otherwise it would be fetched
 * when its screen opens: too late for a user who is offline by then. The queries on screen go
 * first, then these, one after the other.
 */
export function startOfflineCacheKeeper(cache: QueryClient): () => void {
  const waiting = new Map<string, Query>();
  let isRenewing = false;

  const renewWaiting = async () => {
    if (isRenewing) return;
    isRenewing = true;
    // The loop also reaches queries that are added while it runs.
    for (const [hash, query] of waiting) {
      await afterScreen(cache);
      // A screen may have fetched this query by now.
      const isDue =
        waiting.delete(hash) && query.state.isInvalidated && isWorthKeeping(cache, query);
      if (isDue) await renew(query).catch(() => {});
    }
    isRenewing = false;
  };

  const stop = cache.getQueryCache().subscribe((event) => {
    if (event.type !== "updated" || event.action.type !== "invalidate") return;
    if (!isWorthKeeping(cache, event.query)) return;
    waiting.set(event.query.queryHash, event.query);
    void renewWaiting();
  });
  return () => {
    stop();
    waiting.clear();
  };
}

function isWorthKeeping(cache: QueryClient, query: Query): boolean {
  return (
    isOfflineReadCacheKey(query.queryKey) &&
    !query.isActive() &&
    query.state.data !== undefined &&
    query.options.queryFn !== undefined &&
    isOnline() &&
    isInReach(cache, query.queryKey)
  );
}

const mainLists = (["customer", "performer"] as const).map((role) => myTasksKey("active", role));

/**
 * Offline, the user reaches the active tasks through the main list. Other lists and tasks that the
 * user has looked at are many by the end of a day: they are fetched when they are shown.
 */
function isInReach(cache: QueryClient, key: QueryKey): boolean {
  if (key[0] === "categories") return true;
  if (key[1] === myTasksRoot[1]) return mainLists.map(String).includes(String(key));
  const lists = mainLists.map((list) =>
    cache.getQueryData<InfiniteData<TasksMyActiveResponse>>(list),
  );
  const items = lists.flatMap((list) => list?.pages ?? []).flatMap((page) => page.items);
  return items.some(({ id }) => key.includes(id));
}

/** Joins a request that is under way: if a change has overtaken it, `refresh` has restarted it. */
async function renew(query: Query): Promise<void> {
  await keepMedia(mediaOf(query.queryKey, await query.fetch()));
}

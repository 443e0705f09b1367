import type { Query, QueryClient, QueryKey } from "@tanstack/react-query";
import { myTasksKey, myTasksRoot } from "../api/keys";
import { isOnline } from "../base/connectivity";
import { keepMedia } from "../session/mediaCache";
import { isOfflineReadCacheKey } from "../session/queryPersist";
import { afterScreen } from "./afterScreen";
import { mediaOf } from "./media";

/**
 * Data that went out of date while no screen shows it is otherwise fetched when a screen opens:
 * too late for a user who is offline by then. It is renewed one thing after the other, behind what is
 * on the screen.
 */
export function startOfflineCacheKeeper(cache: QueryClient): () => void {
  const waiting = new Map<string, Query>();
  let isRenewing = false;

  const renewWaiting = async () => {
    if (isRenewing) return;
    isRenewing = true;
    // Also reaches what comes in meanwhile.
    for (const [hash, query] of waiting) {
      await afterScreen(cache);
      // A screen may have read it by now.
      const isDue = waiting.delete(hash) && query.state.isInvalidated && isWorthKeeping(query);
      if (isDue) await renew(query).catch(() => {});
    }
    isRenewing = false;
  };

  const stop = cache.getQueryCache().subscribe((event) => {
    if (event.type !== "updated" || event.action.type !== "invalidate") return;
    if (!isWorthKeeping(event.query)) return;
    waiting.set(event.query.queryHash, event.query);
    void renewWaiting();
  });
  return () => {
    stop();
    waiting.clear();
  };
}

function isWorthKeeping(query: Query): boolean {
  return (
    isOfflineReadCacheKey(query.queryKey) &&
    !isSecondaryList(query.queryKey) &&
    !query.isActive() &&
    query.state.data !== undefined &&
    query.options.queryFn !== undefined &&
    isOnline()
  );
}

const mainLists = (["customer", "performer"] as const).map((role) =>
  String(myTasksKey("active", role)),
);

/** Without a network one list leads to the user's active tasks. The others wait until they are shown. */
const isSecondaryList = (key: QueryKey): boolean =>
  key[1] === myTasksRoot[1] && !mainLists.includes(String(key));

async function renew(query: Query): Promise<void> {
  // An answer already on its way may be older than the change.
  const data = await query.fetch(undefined, { cancelRefetch: true });
  await keepMedia(mediaOf(query.queryKey, data));
}

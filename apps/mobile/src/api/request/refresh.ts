import type { Query, QueryClient, QueryKey } from "@tanstack/react-query";

/* What happens to cached data after a change, or after news from the server. */

/**
 * Marks everything under these keys as outdated; what is on screen is fetched anew. A request that
 * is already running is repeated as well: its answer may be older than the change, but would count
 * as fresh.
 */
export function refresh(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) {
    const underWay = cache.getQueryCache().findAll({ queryKey, fetchStatus: "fetching" });
    void cache.invalidateQueries({ queryKey });
    for (const reading of underWay) {
      if (reading.state.data === undefined) outdateAtItsEnd(cache, reading);
      else if (!reading.isActive()) beginAnew(reading);
    }
  }
}

/**
 * The library can't cancel a query's first request. So one more follows it, however often `refresh`
 * is called meanwhile.
 */
function outdateAtItsEnd(cache: QueryClient, reading: Query): void {
  const { queryKey } = reading;
  reading.fetch().then(
    () => cache.invalidateQueries({ queryKey, exact: true }, { cancelRefetch: false }),
    () => {}, // Nothing was read.
  );
}

/** For queries that no screen shows: `invalidateQueries` restarts only those on screen. */
function beginAnew(reading: Query): void {
  reading.fetch(undefined, { cancelRefetch: true }).catch(() => {});
}

/**
 * Reads again although nothing was changed here, so a request that is already running is good
 * enough.
 */
export function readAgain(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) {
    void cache.invalidateQueries({ queryKey }, { cancelRefetch: false });
  }
}

/**
 * Applies a change to cached data at once. A request that began before the change is cancelled: its
 * answer would undo it. While nothing is held yet, the first request goes on and is repeated.
 */
export async function changeHeld<State>(
  cache: QueryClient,
  queryKey: QueryKey,
  change: (held: State) => State,
): Promise<void> {
  if (cache.getQueryData(queryKey) === undefined) return refresh(cache, [queryKey]);
  await cache.cancelQueries({ queryKey, exact: true });
  cache.setQueryData<State>(queryKey, (held) => (held === undefined ? held : change(held)));
}

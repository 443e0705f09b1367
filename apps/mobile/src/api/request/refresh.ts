import type { QueryClient, QueryKey } from "@tanstack/react-query";

/* What a change, or news from the server, does to what was read before. */

/** Marks everything under these keys as outdated; what is on screen is fetched anew. */
export function refresh(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) {
    readUnseenAnew(cache, queryKey);
    void cache.invalidateQueries({ queryKey });
  }
}

/**
 * What is on screen is read anew by itself. What nobody looks at may be under way as well: its answer
 * would put back what was before the change, and count as new.
 */
function readUnseenAnew(cache: QueryClient, queryKey: QueryKey): void {
  const unseen = { queryKey, type: "inactive", fetchStatus: "fetching" } as const;
  for (const reading of cache.getQueryCache().findAll(unseen)) {
    reading.fetch(undefined, { cancelRefetch: true }).catch(() => {});
  }
}

/** The same for news from the server, which also make outdated what is being read meanwhile. */
export function refreshAfterNews(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) void readNews(cache, queryKey);
}

/**
 * Resolves once the news are there, as far as they are on screen. A first reading can't be broken
 * off: it comes to its end and is then done again.
 */
async function readNews(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  const firstReadings = cache.getQueryCache().findAll({
    queryKey,
    fetchStatus: "fetching",
    predicate: ({ state }) => state.data === undefined,
  });
  readUnseenAnew(cache, queryKey);
  await cache.invalidateQueries({ queryKey });
  await Promise.all(firstReadings.map((reading) => cache.invalidateQueries(reading)));
}

/** Looks whether anything is new, though nothing was changed: an answer that is on its way is new enough. */
export function readAgain(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) {
    void cache.invalidateQueries({ queryKey }, { cancelRefetch: false });
  }
}

/**
 * Shows at once what a change has done to something that was read before. A read that the change has
 * overtaken is dropped: it would deny it.
 */
export async function changeHeld<State>(
  cache: QueryClient,
  queryKey: QueryKey,
  change: (held: State) => State,
): Promise<void> {
  await cache.cancelQueries({ queryKey, exact: true });
  cache.setQueryData<State>(queryKey, (held) => (held === undefined ? held : change(held)));
}

import type { Query, QueryClient, QueryKey } from "@tanstack/react-query";

/* What a change, or news from the server, does to what was read before. */

/**
 * Marks everything under these keys as outdated; what is on screen is fetched anew. So is what is being
 * read meanwhile: its answer may be from before the change, and would count as new.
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

/** A first reading can't be broken off. It is followed by one more, however much happens meanwhile. */
function outdateAtItsEnd(cache: QueryClient, reading: Query): void {
  const { queryKey } = reading;
  reading.fetch().then(
    () => cache.invalidateQueries({ queryKey, exact: true }, { cancelRefetch: false }),
    () => {}, // Nothing was read.
  );
}

/** For what nobody looks at: the rest begins anew when it is marked. */
function beginAnew(reading: Query): void {
  reading.fetch(undefined, { cancelRefetch: true }).catch(() => {});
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

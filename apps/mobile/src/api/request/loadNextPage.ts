import type { InfiniteData, UseInfiniteQueryResult } from "@tanstack/react-query";

export type Pages = Pick<
  UseInfiniteQueryResult<InfiniteData<unknown, unknown>>,
  "data" | "isFetching" | "hasNextPage" | "isFetchingNextPage" | "refetch" | "fetchNextPage"
>;

/** Live news cancels a page that is being loaded, so loading it is tried a few times. */
const MOST_TRIES = 3;

/** Brings a list's next page, once however often its end is reached. */
export async function loadNextPage(list: Pages): Promise<void> {
  if (!list.hasNextPage || list.isFetchingNextPage) return;
  const held = list.data?.pages.length ?? 0;
  // Wait for a running refresh: loading a page marks the whole list as fresh, the old rows
  // included.
  if (list.isFetching) await list.refetch({ cancelRefetch: false });
  for (let tries = 0; tries < MOST_TRIES; tries += 1) {
    const { data, isError } = await list.fetchNextPage({ cancelRefetch: false });
    if (isError || !data || data.pages.length > held) return;
  }
}

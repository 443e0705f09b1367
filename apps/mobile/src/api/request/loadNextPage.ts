import type { InfiniteData, UseInfiniteQueryResult } from "@tanstack/react-query";

export type Pages = Pick<
  UseInfiniteQueryResult<InfiniteData<unknown, unknown>>,
  "data" | "isFetching" | "hasNextPage" | "isFetchingNextPage" | "refetch" | "fetchNextPage"
>;

/** News break off a page that is on its way. Where they come all the time, the end is reached again. */
const MOST_TRIES = 3;

/** Brings a list's next page, once however often its end is reached. */
export async function loadNextPage(list: Pages): Promise<void> {
  if (!list.hasNextPage || list.isFetchingNextPage) return;
  const held = list.data?.pages.length ?? 0;
  // A refresh that runs must end: the next page would call the rows above it up to date.
  if (list.isFetching) await list.refetch({ cancelRefetch: false });
  for (let tries = 0; tries < MOST_TRIES; tries += 1) {
    const { data, isError } = await list.fetchNextPage({ cancelRefetch: false });
    if (isError || !data || data.pages.length > held) return;
  }
}

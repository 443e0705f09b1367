import type { UseInfiniteQueryResult } from "@tanstack/react-query";

export type Pages = Pick<
  UseInfiniteQueryResult,
  "isFetching" | "hasNextPage" | "isFetchingNextPage" | "refetch" | "fetchNextPage"
>;

/** Brings a list's next page, once however often its end is reached. */
export async function loadNextPage(list: Pages): Promise<void> {
  if (!list.hasNextPage || list.isFetchingNextPage) return;
  // A refresh that runs must end: the next page would call the rows above it up to date.
  if (list.isFetching) await list.refetch({ cancelRefetch: false });
  await list.fetchNextPage({ cancelRefetch: false });
}

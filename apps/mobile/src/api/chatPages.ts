import { type GetMessagesResponse, GetMessagesResponseSchema } from "@quorvel/contract/chat";
import { type InfiniteData, infiniteQueryOptions } from "@tanstack/react-query";
import { OFFLINE_CACHE_GC_TIME } from "#/session/queryPersist";
import { messageOrderKey } from "./chatCache";
import { FRESH_MS } from "./freshness";
import { messagesKey } from "./keys";
import { path, query } from "./request/path";
import { getAs } from "./request/requests";

const PAGE_SIZE = 30;

export const buildListUrl = (taskId: string, cursor?: string) =>
  path`/tasks/${taskId}/messages` + query({ limit: PAGE_SIZE, before: cursor });

/** A refresh asks for every loaded page. Those that were read lately come from the cache. */
export const messagesQuery = (taskId: string) =>
  infiniteQueryOptions({
    queryKey: messagesKey(taskId),
    queryFn: async ({ client, queryKey, pageParam }) => {
      const address = buildListUrl(taskId, pageParam);
      const held = client.getQueryData<InfiniteData<GetMessagesResponse>>(queryKey);
      const known = held?.pages[held.pageParams.indexOf(pageParam)];
      // Older messages rarely change, and the live channel tells when they do.
      const isFresh = Date.now() - (readAt.get(address) ?? 0) < FRESH_MS.settled;
      if (known && isFresh && pageParam !== undefined) return known;
      const read = await getAs(GetMessagesResponseSchema, address);
      if (known && isFresh) return withNews(known, read);
      readAt.set(address, Date.now());
      return read;
    },
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ items: [oldest], hasMore }) =>
      hasMore && oldest ? messageOrderKey(oldest) : undefined,
    staleTime: FRESH_MS.watched,
    gcTime: OFFLINE_CACHE_GC_TIME,
  });

/** When each page was last read whole, by its address. */
const readAt = new Map<string, number>();

/**
 * Adds the new messages that were just read to the cached first page. The page keeps its oldest
 * message, so that the next page still follows it without a gap.
 */
function withNews(known: GetMessagesResponse, read: GetMessagesResponse): GetMessagesResponse {
  const [oldest] = read.items;
  const place = known.items.findIndex(({ id }) => id === oldest?.id);
  if (!read.hasMore || place < 0) return read;
  return { items: [...known.items.slice(0, place), ...read.items], hasMore: known.hasMore };
}

/*
 * Reads support tickets, the ticket that belongs to a task and the unread count, and opens new
 * tickets. The reads go through the query cache, each with its own freshness time, and the hooks
 * that watch a screen also poll. Posts that must not arrive twice go through postKeyed, which the
 * sending of messages can share. Opening a ticket names the cache entries it makes stale, so the
 * list and the task's ticket are read again.
 */
import type { Schema } from "@quorvel/contract/common";
import {
  type CreateSupportTicketRequestSchema,
  CreateSupportTicketResponseSchema,
  GetSupportTicketResponseSchema,
  ListSupportTicketsResponseSchema,
  SupportTicketByTaskResponseSchema,
  SupportUnreadCountResponseSchema,
} from "@quorvel/contract/support";
import { queryOptions, useInfiniteQuery, useQuery, useQueryClient } from "@tanstack/react-query";
import { FRESH_MS, POLL_MS } from "./freshness";
import {
  supportByTaskKey,
  supportTicketKey,
  supportTicketsKey,
  supportUnreadCountKey,
  taskKey,
} from "./keys";
import { path, query } from "./request/path";
import { getAs, known, postAs, type Written } from "./request/requests";
import { useIsShown } from "./request/screenShown";
import { askTwice } from "./request/unanswered";
import { useAction } from "./request/useAction";

const PAGE_SIZE = 20;

export const useSupportTickets = (filter: "active" | "history") =>
  useInfiniteQuery({
    queryKey: supportTicketsKey(filter),
    // The first page is asked for without a cursor, each later one with the cursor from the page
    // before.
    queryFn: ({ pageParam }) =>
      getAs(
        ListSupportTicketsResponseSchema,
        `/support/tickets${query({ filter, limit: PAGE_SIZE, cursor: pageParam })}`,
      ),
    initialPageParam: undefined as string | undefined,
    // An absent nextCursor tells the query that there are no more pages.
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.underWay,
    refetchInterval: POLL_MS.usual,
    enabled: useIsShown(),
  });

/**
 * Without an id the query is disabled and rests under the key for "none". Pass refetchInterval:
 * false to stop the polling.
 */
export const useSupportTicket = (
  ticketId?: string,
  { refetchInterval = POLL_MS.staff }: { refetchInterval?: number | false } = {},
) =>
  useQuery({
    queryKey: supportTicketKey(ticketId ?? "none"),
    queryFn: () =>
      getAs(GetSupportTicketResponseSchema, path`/support/tickets/${known(ticketId, "ticket id")}`),
    staleTime: FRESH_MS.watched,
    refetchInterval,
    enabled: Boolean(ticketId),
  });

/**
 * One set of options for the polling hook and the fetcher, so that both use the same cache entry.
 */
const ticketByTaskQuery = (taskId: string) =>
  queryOptions({
    queryKey: supportByTaskKey(taskId),
    queryFn: () =>
      getAs(SupportTicketByTaskResponseSchema, path`/support/tickets/by-task/${taskId}`),
    staleTime: FRESH_MS.underWay,
  });

export const useSupportTicketByTask = (taskId: string) =>
  useQuery({ ...ticketByTaskQuery(taskId), refetchInterval: POLL_MS.staff });

/** For a button that leads to support: gives the task's ticket, from the cache if it is fresh. */
export function useSupportTicketByTaskFetcher() {
  const cache = useQueryClient();
  // A failure is reported after one try, even if the client's defaults ask for retries, as someone
  // is waiting for the button.
  return (taskId: string) => cache.fetchQuery({ ...ticketByTaskQuery(taskId), retry: false });
}

export const useSupportUnreadCount = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: supportUnreadCountKey,
    queryFn: () => getAs(SupportUnreadCountResponseSchema, "/support/unread-count"),
    staleTime: FRESH_MS.news,
    refetchInterval: POLL_MS.usual,
    enabled,
  });

/** Keep the key for every try at the same ticket or message, so that it arrives only once. */
export type Keyed<Body> = { body: Body; idempotencyKey: string };

/** Tried twice: the server may have the text although its answer got lost. */
export function postKeyed<T>(
  answer: Schema<T>,
  address: string,
  { body, idempotencyKey }: Keyed<unknown>,
): Promise<T> {
  // Built once, outside the repeated call, so that both tries carry the same key.
  const headers = { "Idempotency-Key": idempotencyKey };
  return askTwice(() => postAs(answer, address, body, { headers }));
}

export const useCreateTicket = () =>
  useAction(
    (ticket: Keyed<Written<typeof CreateSupportTicketRequestSchema>>) =>
      postKeyed(CreateSupportTicketResponseSchema, "/support/tickets", ticket),
    (_, { body: { relatedTaskId } }) => [
      supportTicketsKey("active"),
      ...(relatedTaskId ? [taskKey(relatedTaskId), supportByTaskKey(relatedTaskId)] : []),
    ],
  );

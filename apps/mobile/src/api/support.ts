import type { Schema } from "@quorvel/contract/common";
import {
  type AddComplaintReasonRequest,
  AddComplaintReasonResponseSchema,
  type CreateSupportTicketRequestSchema,
  CreateSupportTicketResponseSchema,
  type GetSupportTicketResponse,
  GetSupportTicketResponseSchema,
  ListSupportTicketsResponseSchema,
  MarkSupportTicketReadResponseSchema,
  type SendSupportMessageRequest,
  type SendSupportMessageResponse,
  SendSupportMessageResponseSchema,
  type SubmitCsatRequest,
  SubmitCsatResponseSchema,
  type SupportMessage,
  type SupportPhotoPresignRequest,
  SupportPhotoPresignResponseSchema,
  SupportTicketByTaskResponseSchema,
  SupportUnreadCountResponseSchema,
  type SupportVoicePresignRequest,
  SupportVoicePresignResponseSchema,
} from "@quorvel/contract/support";
import {
  type QueryClient,
  queryOptions,
  useInfiniteQuery,
  useQuery,
  useQueryClient,
} from "@tanstack/react-query";
import { ApiError } from "../base/errors";
import {
  supportByTaskKey,
  supportByTaskRoot,
  supportTicketKey,
  supportTicketsKey,
  supportTicketsRoot,
  supportUnreadCountKey,
  taskKey,
} from "./keys";
import { path, query } from "./path";
import { getAs, known, postAs, refresh, useAction, type Written } from "./requests";
import { useIsShown } from "./screenShown";

const PAGE_SIZE = 20;

export const useSupportTickets = (filter: "active" | "history") =>
  useInfiniteQuery({
    queryKey: supportTicketsKey(filter),
    queryFn: ({ pageParam }) =>
      getAs(
        ListSupportTicketsResponseSchema,
        `/support/tickets${query({ filter, limit: PAGE_SIZE, cursor: pageParam })}`,
      ),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: 10_000,
    refetchInterval: 60_000,
    enabled: useIsShown(),
  });

export const useSupportTicket = (
  ticketId?: string,
  { refetchInterval = 30_000 }: { refetchInterval?: number | false } = {},
) =>
  useQuery({
    queryKey: supportTicketKey(ticketId ?? "none"),
    queryFn: () =>
      getAs(GetSupportTicketResponseSchema, path`/support/tickets/${known(ticketId, "ticket id")}`),
    staleTime: 5_000,
    refetchInterval,
    enabled: Boolean(ticketId),
  });

const ticketByTaskQuery = (taskId: string) =>
  queryOptions({
    queryKey: supportByTaskKey(taskId),
    queryFn: () =>
      getAs(SupportTicketByTaskResponseSchema, path`/support/tickets/by-task/${taskId}`),
    staleTime: 10_000,
  });

export const useSupportTicketByTask = (taskId: string) =>
  useQuery({ ...ticketByTaskQuery(taskId), refetchInterval: 30_000 });

/** For a press on "support": gives the task's ticket, from the cache when it is fresh. */
export function useSupportTicketByTaskFetcher() {
  const cache = useQueryClient();
  return (taskId: string) => cache.fetchQuery({ ...ticketByTaskQuery(taskId), retry: false });
}

export const useSupportUnreadCount = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: supportUnreadCountKey,
    queryFn: () => getAs(SupportUnreadCountResponseSchema, "/support/unread-count"),
    staleTime: 30_000,
    refetchInterval: 60_000,
    enabled,
  });

/** With the key kept for every try at the same ticket or message, it arrives only once. */
type Keyed<Body> = { body: Body; idempotencyKey?: string };

const postKeyed = <T>(
  answer: Schema<T>,
  address: string,
  { body, idempotencyKey }: Keyed<unknown>,
) =>
  postAs(answer, address, body, {
    headers: idempotencyKey ? { "Idempotency-Key": idempotencyKey } : {},
  });

export const useCreateTicket = () =>
  useAction(
    (ticket: Required<Keyed<Written<typeof CreateSupportTicketRequestSchema>>>) =>
      postKeyed(CreateSupportTicketResponseSchema, "/support/tickets", ticket),
    (_, { body: { relatedTaskId } }) => [
      supportTicketsKey("active"),
      ...(relatedTaskId ? [taskKey(relatedTaskId), supportByTaskKey(relatedTaskId)] : []),
    ],
  );

export function useSendTicketMessage(ticketId: string) {
  const cache = useQueryClient();
  return useAction(
    async (message: Keyed<SendSupportMessageRequest>) => {
      const address = path`/support/tickets/${ticketId}/messages`;
      const sent = await postKeyed(SendSupportMessageResponseSchema, address, message);
      showSent(cache, ticketId, message.body, sent);
      return sent;
    },
    [supportTicketKey(ticketId), supportTicketsRoot],
  );
}

/** The composer is empty now, and the ticket may take long to be read anew. */
function showSent(
  cache: QueryClient,
  ticketId: string,
  body: SendSupportMessageRequest,
  { messageId, createdAt }: SendSupportMessageResponse,
): void {
  const message: SupportMessage = {
    id: messageId,
    senderType: "user",
    kind: body.kind,
    text: body.kind === "text" ? body.text : null,
    voiceDurationMs: body.kind === "voice" ? body.voiceDurationMs : null,
    createdAt,
    // The files' addresses come with the ticket.
    voiceDownloadUrl: null,
    photoDownloadUrl: null,
    photoWidth: null,
    photoHeight: null,
    senderAdmin: null,
    systemAction: null,
    systemActionDetails: null,
  };
  changeTicket(cache, ticketId, (ticket) =>
    ticket.messages.some(({ id }) => id === messageId)
      ? ticket
      : { ...ticket, messages: [...ticket.messages, message] },
  );
}

/** Shows what an answer made known; the ticket is read anew only later. */
const changeTicket = (
  cache: QueryClient,
  ticketId: string,
  change: (ticket: GetSupportTicketResponse) => GetSupportTicketResponse,
) =>
  cache.setQueryData<GetSupportTicketResponse>(
    supportTicketKey(ticketId),
    (ticket) => ticket && change(ticket),
  );

export const useMarkTicketRead = (ticketId: string) =>
  useAction(
    () =>
      postAs(MarkSupportTicketReadResponseSchema, path`/support/tickets/${ticketId}/messages/read`),
    [supportTicketKey(ticketId), supportTicketsRoot, supportUnreadCountKey, supportByTaskRoot],
  );

export function useSubmitCsat(ticketId: string) {
  const cache = useQueryClient();
  return useAction(
    async ({ score, comment }: SubmitCsatRequest) => {
      const submitted = await postAs(
        SubmitCsatResponseSchema,
        path`/support/tickets/${ticketId}/csat`,
        { score, comment },
      ).catch((failure: unknown) => {
        // Only the answer may have been lost.
        refresh(cache, [supportTicketKey(ticketId)]);
        throw failure;
      });
      // A second rating would be refused.
      changeTicket(cache, ticketId, (ticket) => ({ ...ticket, csatSubmitted: true }));
      return submitted;
    },
    [supportTicketKey(ticketId)],
  );
}

/** Resolves with null when the ticket already names this reason: that is what the user wanted. */
export const useAddComplaintReason = (ticketId: string) =>
  useAction(
    (reasonCode: AddComplaintReasonRequest["reasonCode"]) =>
      postAs(
        AddComplaintReasonResponseSchema,
        path`/support/tickets/${ticketId}/complaint-reasons`,
        { reasonCode },
      ).catch((error: unknown) => {
        const isThere =
          error instanceof ApiError && error.code === "SUPPORT_COMPLAINT_REASON_ALREADY_ADDED";
        if (isThere) return null;
        throw error;
      }),
    [supportTicketKey(ticketId), supportTicketsRoot],
  );

export const useTicketPhotoPresign = (ticketId: string) =>
  useAction((photo: SupportPhotoPresignRequest) =>
    postAs(
      SupportPhotoPresignResponseSchema,
      path`/support/tickets/${ticketId}/messages/photo/presign`,
      photo,
    ),
  );

export const useTicketVoicePresign = (ticketId: string) =>
  useAction((voice: SupportVoicePresignRequest) =>
    postAs(
      SupportVoicePresignResponseSchema,
      path`/support/tickets/${ticketId}/messages/voice/presign`,
      voice,
    ),
  );

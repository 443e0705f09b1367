/*
 * Carries out the user's actions in one support ticket: sending messages, rating the support,
 * adding a complaint reason, marking messages as read and getting upload slots for files. Actions
 * that change the ticket also name the cache entries to read again. Sending and rating don't wait
 * for that: once the server has answered, they write the change into the cached ticket through
 * changeTicket. If the ticket isn't cached, that write does nothing and the next read brings the
 * change.
 */
import {
  type AddComplaintReasonRequest,
  AddComplaintReasonResponseSchema,
  type GetSupportTicketResponse,
  MarkSupportTicketReadResponseSchema,
  type SubmitCsatRequest,
  SubmitCsatResponseSchema,
} from "@quorvel/contract/support";
import {
  type SendSupportMessageRequest,
  type SendSupportMessageResponse,
  SendSupportMessageResponseSchema,
  type SupportMessage,
  type SupportPhotoPresignRequest,
  SupportPhotoPresignResponseSchema,
  type SupportVoicePresignRequest,
  SupportVoicePresignResponseSchema,
} from "@quorvel/contract/support-messages";
import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { ApiError } from "#/base/errors";
import {
  supportByTaskRoot,
  supportTicketKey,
  supportTicketsRoot,
  supportUnreadCountKey,
} from "./keys";
import { path } from "./request/path";
import { refresh } from "./request/refresh";
import { postAs } from "./request/requests";
import { useAction } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";
import { type Keyed, postKeyed } from "./support";

/* What users do in their support tickets. */

export function useSendTicketMessage(ticketId: string) {
  const cache = useQueryClient();
  return useAction(
    async (message: Keyed<SendSupportMessageRequest>) => {
      const address = path`/support/tickets/${ticketId}/messages`;
      // The message brings its own key from the caller, so a new try by the user with the same key
      // is the same message to the server.
      const sent = await postKeyed(SendSupportMessageResponseSchema, address, message);
      // Comes after the answer, as the cached message needs the server's id and time.
      showSent(cache, ticketId, message.body, sent);
      return sent;
    },
    [supportTicketKey(ticketId), supportTicketsRoot],
  );
}

/** Shows the message at once: the input is empty already, and reading the ticket may take long. */
function showSent(
  cache: QueryClient,
  ticketId: string,
  body: SendSupportMessageRequest,
  { messageId, createdAt }: SendSupportMessageResponse,
): void {
  // Fields that don't belong to the message's kind are null: a voice message has voiceDurationMs
  // but no text, a photo has neither.
  const message: SupportMessage = {
    id: messageId,
    senderType: "user",
    kind: body.kind,
    text: body.kind === "text" ? body.text : null,
    voiceDurationMs: body.kind === "voice" ? body.voiceDurationMs : null,
    createdAt,
    // The links to the files come when the ticket is read again.
    voiceDownloadUrl: null,
    photoDownloadUrl: null,
    photoWidth: null,
    photoHeight: null,
    senderAdmin: null,
    systemAction: null,
    systemActionDetails: null,
  };
  // A repeated send can bring back an id that is already in the list, either from an earlier try
  // or from a read of the ticket. The ticket is then returned as it is, so the message isn't shown
  // twice.
  changeTicket(cache, ticketId, (ticket) =>
    ticket.messages.some(({ id }) => id === messageId)
      ? ticket
      : { ...ticket, messages: [...ticket.messages, message] },
  );
}

/** Changes the cached ticket, to show a change before the ticket is read again. */
const changeTicket = (
  cache: QueryClient,
  ticketId: string,
  change: (ticket: GetSupportTicketResponse) => GetSupportTicketResponse,
) =>
  cache.setQueryData<GetSupportTicketResponse>(
    supportTicketKey(ticketId),
    (ticket) => ticket && change(ticket),
  );

/**
 * Reading messages changes the unread marks in several places, so the ticket, the ticket lists,
 * the total count and the tickets found by task are all refreshed.
 */
export const useMarkTicketRead = (ticketId: string) =>
  useAction(
    () =>
      postAs(MarkSupportTicketReadResponseSchema, path`/support/tickets/${ticketId}/messages/read`),
    [supportTicketKey(ticketId), supportTicketsRoot, supportUnreadCountKey, supportByTaskRoot],
  );

export function useSubmitCsat(ticketId: string) {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    async ({ score, comment }: SubmitCsatRequest) => {
      const submitted = await post(
        SubmitCsatResponseSchema,
        path`/support/tickets/${ticketId}/csat`,
        { score, comment },
      ).catch((failure: unknown) => {
        // The server may have the rating although its answer got lost.
        refresh(cache, [supportTicketKey(ticketId)]);
        // It stays a failure for the caller. The refresh only lets a rating that did arrive show
        // up in the ticket.
        throw failure;
      });
      // Hide the form at once, as a second rating would be refused.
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
        // Looks at the code, not the status, because other refusals, such as that of a closed
        // ticket, can have the same status.
        const isThere =
          error instanceof ApiError && error.code === "SUPPORT_COMPLAINT_REASON_ALREADY_ADDED";
        if (isThere) return null;
        // Any other failure goes on to the caller.
        throw error;
      }),
    [supportTicketKey(ticketId), supportTicketsRoot],
  );

/**
 * Only asks for a place to upload the photo. The ticket doesn't change until a message is sent, so
 * no cache entry is refreshed.
 */
export const useTicketPhotoPresign = (ticketId: string) =>
  useAction((photo: SupportPhotoPresignRequest) =>
    postAs(
      SupportPhotoPresignResponseSchema,
      path`/support/tickets/${ticketId}/messages/photo/presign`,
      photo,
    ),
  );

/**
 * As with photos, nothing in the cache becomes stale here.
 */
export const useTicketVoicePresign = (ticketId: string) =>
  useAction((voice: SupportVoicePresignRequest) =>
    postAs(
      SupportVoicePresignResponseSchema,
      path`/support/tickets/${ticketId}/messages/voice/presign`,
      voice,
    ),
  );

import {
  ChatUnreadCountResponseSchema,
  GetMessagesResponseSchema,
  MarkReadRequestSchema,
  MarkReadResponseSchema,
  type Message,
  PhotoFinalizeRequestSchema,
  PhotoFinalizeResponseSchema,
  PhotoPresignRequestSchema,
  PhotoPresignResponseSchema,
  type SendTextMessageRequest,
  SendTextMessageRequestSchema,
  SendTextMessageResponseSchema,
  type TextMessage,
  VoiceFinalizeRequestSchema,
  VoiceFinalizeResponseSchema,
  VoicePresignRequestSchema,
  VoicePresignResponseSchema,
} from "@quorvel/contract/chat";
import {
  infiniteQueryOptions,
  useInfiniteQuery,
  useMutation,
  useMutationState,
  useQuery,
  useQueryClient,
} from "@tanstack/react-query";
import { OfflineQueuedError } from "../base/errors";
import { useOutbox } from "../session/outbox";
import { OFFLINE_CACHE_GC_TIME } from "../session/queryPersist";
import { useAuthStore } from "../session/session";
import {
  appendMessage,
  markMessagesRead,
  outdateReading,
  removeMessage,
  settleText,
} from "./chatCache";
import { messagesKey, unreadCountKey } from "./keys";
import { sendOrQueue } from "./offlineRoad";
import { path, query } from "./path";
import { checked, getAs, postAs, refresh, refreshAfterNews, useAction } from "./requests";

const PAGE_SIZE = 30;

const now = () => new Date().toISOString();

// Reading

/** Where a message stands in the chat: when it was sent, as far as that is known. */
export const messageOrderKey = ({ sentAt, createdAt }: Pick<Message, "sentAt" | "createdAt">) =>
  sentAt || createdAt;

export const buildListUrl = (taskId: string, cursor?: string) =>
  path`/tasks/${taskId}/messages` + query({ limit: PAGE_SIZE, before: cursor });

export const messagesQuery = (taskId: string) =>
  infiniteQueryOptions({
    queryKey: messagesKey(taskId),
    queryFn: ({ pageParam }) => getAs(GetMessagesResponseSchema, buildListUrl(taskId, pageParam)),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ items: [oldest], hasMore }) =>
      hasMore && oldest ? messageOrderKey(oldest) : undefined,
    staleTime: 5_000,
    gcTime: OFFLINE_CACHE_GC_TIME,
  });

export const useMessages = (
  taskId?: string,
  { refetchInterval = 60_000 }: { refetchInterval?: number | false } = {},
) =>
  useInfiniteQuery({ ...messagesQuery(taskId ?? ""), enabled: Boolean(taskId), refetchInterval });

export const useUnreadCount = (taskId: string, { enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: unreadCountKey(taskId),
    queryFn: () =>
      getAs(ChatUnreadCountResponseSchema, path`/tasks/${taskId}/messages/unread-count`),
    staleTime: 25_000,
    refetchInterval: 60_000,
    enabled,
  });

export function useMarkRead(taskId: string) {
  const cache = useQueryClient();
  const markRead = checked(() => MarkReadRequestSchema)((body) =>
    postAs(MarkReadResponseSchema, path`/tasks/${taskId}/messages/read`, body),
  );
  return useMutation({
    mutationFn: markRead,
    onSuccess: (_, { messageIds }) => {
      markMessagesRead(cache, taskId, messageIds);
      refresh(cache, [unreadCountKey(taskId)]);
    },
  });
}

// Texts

const sendingKey = (taskId: string) => ["send text", taskId];

/** The texts that the server hasn't answered yet, by the ids that the device gave them. */
export const useSendingTexts = (taskId: string): string[] =>
  useMutationState({
    filters: { mutationKey: sendingKey(taskId), status: "pending" },
    select: ({ state }) => (state.variables as SendTextMessageRequest).clientMessageId,
  });

/** The text shows at once, also while it waits in the outbox. */
export function useSendText(taskId: string) {
  const cache = useQueryClient();
  const send = checked(() => SendTextMessageRequestSchema)((payload) =>
    sendOrQueue(
      () =>
        postAs(SendTextMessageResponseSchema, path`/tasks/${taskId}/messages`, {
          ...payload,
          clientRecordedAt: now(),
        }),
      () => useOutbox.getState().enqueue({ kind: "chat.text", taskId, payload }).id,
    ),
  );
  return useMutation({
    mutationKey: sendingKey(taskId),
    mutationFn: send,
    onMutate: ({ body, clientMessageId }) => {
      const senderId = useAuthStore.getState().user?.id;
      if (!senderId) return undefined;
      const message: TextMessage = {
        ...unsent(taskId, clientMessageId, senderId),
        messageType: "text",
        body,
        antifraudMasked: false,
      };
      const isChatKnown = cache.getQueryData(messagesKey(taskId)) !== undefined;
      appendMessage(cache, message);
      return { message, isChatKnown };
    },
    onSuccess: (answer, _, written) => {
      if (written) settleText(cache, written.message, answer);
      // A chat that couldn't be read before now seems to hold this text alone.
      if (written?.isChatKnown === false) refreshAfterNews(cache, [messagesKey(taskId)]);
      else outdateReading(cache, taskId);
    },
    onError: (error, _, written) => {
      if (written && !(error instanceof OfflineQueuedError)) removeMessage(cache, written.message);
    },
  });
}

// Photos and voice notes: presign, upload, finalize

export const usePhotoPresign = (taskId: string) =>
  useAction(
    checked(() => PhotoPresignRequestSchema)((body) =>
      postAs(PhotoPresignResponseSchema, path`/tasks/${taskId}/messages/photo/presign`, body),
    ),
  );

export const usePhotoFinalize = (taskId: string) =>
  useAction(
    checked(() => PhotoFinalizeRequestSchema)((body) =>
      postAs(PhotoFinalizeResponseSchema, path`/tasks/${taskId}/messages/photo/finalize`, {
        ...body,
        clientRecordedAt: now(),
      }),
    ),
    [messagesKey(taskId)],
  );

export const useVoicePresign = (taskId: string) =>
  useAction(
    checked(() => VoicePresignRequestSchema)((body) =>
      postAs(VoicePresignResponseSchema, path`/tasks/${taskId}/messages/voice/presign`, body),
    ),
  );

/** Resolves once the new message is in the list. */
export function useVoiceFinalize(taskId: string) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: checked(() => VoiceFinalizeRequestSchema)((body) =>
      postAs(VoiceFinalizeResponseSchema, path`/tasks/${taskId}/messages/voice/finalize`, {
        ...body,
        clientRecordedAt: now(),
      }),
    ),
    onSuccess: () => cache.refetchQueries({ queryKey: messagesKey(taskId) }),
  });
}

/** What every message of the user begins with until the server gives it an id and a time. */
function unsent(taskId: string, clientMessageId: string, senderId: string) {
  const sentAt = now();
  return { id: clientMessageId, taskId, senderId, isRead: false, createdAt: sentAt, sentAt };
}

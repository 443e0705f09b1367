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
  SendTextMessageRequestSchema,
  SendTextMessageResponseSchema,
  VoiceFinalizeRequestSchema,
  VoiceFinalizeResponseSchema,
  VoicePresignRequestSchema,
  VoicePresignResponseSchema,
} from "@quorvel/contract/chat";
import {
  infiniteQueryOptions,
  useInfiniteQuery,
  useMutation,
  useQuery,
  useQueryClient,
} from "@tanstack/react-query";
import { OFFLINE_CACHE_GC_TIME } from "../session/queryPersist";
import { useAuthStore } from "../session/session";
import { markMessagesRead, receiveOwnText } from "./chatCache";
import { messagesKey, unreadCountKey } from "./keys";
import { sendWrittenDown } from "./offlineRoad";
import { path, query } from "./path";
import { checked, getAs, postAs, readNews, refresh, useAction } from "./requests";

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

/** Until the server has it, a text stands in the outbox. */
export function useSendText(taskId: string) {
  const cache = useQueryClient();
  const send = checked(() => SendTextMessageRequestSchema)((payload) =>
    sendWrittenDown({ kind: "chat.text", taskId, payload }, async () => {
      const senderId = useAuthStore.getState().user?.id ?? "";
      const answer = await postAs(SendTextMessageResponseSchema, path`/tasks/${taskId}/messages`, {
        ...payload,
        clientRecordedAt: now(),
      });
      receiveOwnText(cache, { taskId, senderId, body: payload.body }, answer);
      return answer;
    }),
  );
  return useMutation({ mutationFn: send });
}

// Photos and voice notes: presign, upload, finalize

export const usePhotoPresign = (taskId: string) =>
  useAction(
    checked(() => PhotoPresignRequestSchema)((body) =>
      postAs(PhotoPresignResponseSchema, path`/tasks/${taskId}/messages/photo/presign`, body),
    ),
  );

export const usePhotoFinalize = (taskId: string) =>
  useFinalize(
    taskId,
    checked(() => PhotoFinalizeRequestSchema)((body) =>
      postAs(PhotoFinalizeResponseSchema, path`/tasks/${taskId}/messages/photo/finalize`, {
        ...body,
        clientRecordedAt: now(),
      }),
    ),
  );

export const useVoicePresign = (taskId: string) =>
  useAction(
    checked(() => VoicePresignRequestSchema)((body) =>
      postAs(VoicePresignResponseSchema, path`/tasks/${taskId}/messages/voice/presign`, body),
    ),
  );

export const useVoiceFinalize = (taskId: string) =>
  useFinalize(
    taskId,
    checked(() => VoiceFinalizeRequestSchema)((body) =>
      postAs(VoiceFinalizeResponseSchema, path`/tasks/${taskId}/messages/voice/finalize`, {
        ...body,
        clientRecordedAt: now(),
      }),
    ),
  );

/** Resolves once the new message is in the list. */
function useFinalize<Body, Answer>(taskId: string, finalize: (body: Body) => Promise<Answer>) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: finalize,
    onSuccess: () => readNews(cache, messagesKey(taskId)),
  });
}

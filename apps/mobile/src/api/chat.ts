import {
  ChatUnreadCountResponseSchema,
  GetMessagesResponseSchema,
  MarkReadRequestSchema,
  MarkReadResponseSchema,
  type PhotoFinalizeRequest,
  PhotoFinalizeRequestSchema,
  PhotoFinalizeResponseSchema,
  PhotoPresignRequestSchema,
  PhotoPresignResponseSchema,
  SendTextMessageRequestSchema,
  SendTextMessageResponseSchema,
  type VoiceFinalizeRequest,
  VoiceFinalizeRequestSchema,
  VoicePresignRequestSchema,
  VoicePresignResponseSchema,
} from "@quorvel/contract/chat";
import type { Schema } from "@quorvel/contract/common";
import {
  infiniteQueryOptions,
  useInfiniteQuery,
  useMutation,
  useQuery,
  useQueryClient,
} from "@tanstack/react-query";
import { serverNow } from "../base/serverClock";
import { OFFLINE_CACHE_GC_TIME } from "../session/queryPersist";
import { authorIn, markMessagesRead, messageOrderKey, receiveOwnMessage } from "./chatCache";
import { messagesKey, unreadCountKey } from "./keys";
import { sendWrittenDown } from "./offlineRoad";
import { path, query } from "./path";
import { checked, getAs, postAs, refresh, useAction } from "./requests";

const PAGE_SIZE = 30;

const now = () => serverNow().toISOString();

// Reading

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
  const send = checked(() => SendTextMessageRequestSchema)((payload) => {
    const clientRecordedAt = now();
    return sendWrittenDown({ kind: "chat.text", taskId, payload, clientRecordedAt }, async () => {
      const by = authorIn(taskId);
      const sent = { ...payload, clientRecordedAt };
      const address = path`/tasks/${taskId}/messages`;
      const answer = await postAs(SendTextMessageResponseSchema, address, sent);
      receiveOwnMessage(cache, by, sent, answer);
      return answer;
    });
  });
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
  useFinalize(taskId, "photo", () => PhotoFinalizeRequestSchema);

export const useVoicePresign = (taskId: string) =>
  useAction(
    checked(() => VoicePresignRequestSchema)((body) =>
      postAs(VoicePresignResponseSchema, path`/tasks/${taskId}/messages/voice/presign`, body),
    ),
  );

export const useVoiceFinalize = (taskId: string) =>
  useFinalize(taskId, "voice", () => VoiceFinalizeRequestSchema);

type Media = PhotoFinalizeRequest | VoiceFinalizeRequest;

/** Resolves once the new message is in the list. */
function useFinalize<S extends Schema<Media>>(
  taskId: string,
  kind: "photo" | "voice",
  schema: () => S,
) {
  const cache = useQueryClient();
  const finalize = checked(schema)(async (body) => {
    const by = authorIn(taskId);
    const sent = { ...body, clientRecordedAt: body.clientRecordedAt ?? now() };
    const address = path`/tasks/${taskId}/messages/${kind}/finalize`;
    const answer = await postAs(PhotoFinalizeResponseSchema, address, sent);
    receiveOwnMessage(cache, by, sent, answer);
    return answer;
  });
  return useMutation({
    mutationFn: finalize,
    // The server tells where the file is for good.
    onSuccess: () => refresh(cache, [messagesKey(taskId)]),
  });
}

/*
 * Gives screens the hooks to read a task's chat, count and mark its unread messages, and send to
 * it. Reading polls the server, and without a task id the chat isn't read. Sending goes through
 * the outbox, while marking as read posts directly and then corrects the cache.
 */
import {
  ChatUnreadCountResponseSchema,
  MarkReadRequestSchema,
  MarkReadResponseSchema,
  SendTextMessageRequestSchema,
} from "@quorvel/contract/chat";
import { useInfiniteQuery, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { OutboxAction } from "#/session/outbox";
import { markMessagesRead } from "./chatCache";
import { messagesQuery } from "./chatPages";
import { FRESH_MS, POLL_MS } from "./freshness";
import { messagesKey, unreadCountKey } from "./keys";
import { path } from "./request/path";
import { refresh } from "./request/refresh";
import { checked, getAs, postAs } from "./request/requests";
import { usePerform } from "./sending/perform";

// Reading

export const useMessages = (
  taskId?: string,
  { refetchInterval = POLL_MS.usual }: { refetchInterval?: number | false } = {},
) =>
  useInfiniteQuery({ ...messagesQuery(taskId ?? ""), enabled: Boolean(taskId), refetchInterval });

export const useUnreadCount = (taskId: string, { enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: unreadCountKey(taskId),
    queryFn: () =>
      getAs(ChatUnreadCountResponseSchema, path`/tasks/${taskId}/messages/unread-count`),
    staleTime: FRESH_MS.otherSide,
    refetchInterval: POLL_MS.usual,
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
      // The cached messages are changed in place, so the chat needn't be read again.
      markMessagesRead(cache, taskId, messageIds);
      // The count is a query of its own, which the rewritten messages don't affect.
      refresh(cache, [unreadCountKey(taskId)]);
    },
  });
}

// Writing

/** A text stays in the outbox until the server has it. */
export function useSendText(taskId: string) {
  const perform = usePerform();
  const send = checked(() => SendTextMessageRequestSchema)((payload) =>
    perform({ kind: "chat.text", taskId, payload }),
  );
  // Rejects with "queued-offline" when there is no network, although the text is still in the
  // outbox and not lost. A text the server refuses rejects with the server's error and leaves the
  // outbox.
  return useMutation({ mutationFn: send });
}

/** The same for a photo or a voice note. Its file must be a copy that survives a restart. */
export function useSendChatMedia(taskId: string) {
  const cache = useQueryClient();
  const perform = usePerform();
  return useMutation({
    // The action already carries its kind and task. Its taskId should equal the hook's, or another
    // chat is refreshed than the one that got the file.
    mutationFn: (media: OutboxAction<"chat.photo" | "chat.voice">) => perform(media),
    // The chat then shows the file from the server, not the phone's copy.
    onSuccess: () => refresh(cache, [messagesKey(taskId)]),
  });
}

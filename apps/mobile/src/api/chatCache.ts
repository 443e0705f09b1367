import type {
  GetMessagesResponse,
  Message,
  PhotoFinalizeRequest,
  PhotoFinalizeResponse,
  SendTextMessageRequest,
  SendTextMessageResponse,
  VoiceFinalizeRequest,
} from "@quorvel/contract/chat";
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import { uploadedCopy } from "#/session/mediaCache";
import { useAuthStore } from "#/session/session";
import { messagesKey } from "./keys";
import { refresh } from "./request/refresh";

/** Where a message stands in the chat: when it was sent, as far as that is known. */
export const messageOrderKey = ({ sentAt, createdAt }: Pick<Message, "sentAt" | "createdAt">) =>
  sentAt || createdAt;

/* The cached chat of a task: pages from new to old, each with its oldest message first. */
type CachedChat = InfiniteData<GetMessagesResponse, string | undefined>;

/**
 * Puts a message in its place by the time it was sent, as the server does: it may have waited for
 * the network while others wrote.
 */
function addMessage(cache: QueryClient, message: Message): void {
  const isEarlier = (shown: Message) => messageOrderKey(shown) <= messageOrderKey(message);
  cache.setQueryData<CachedChat>(messagesKey(message.taskId), (chat) => {
    if (!chat?.pages.length) {
      return { pages: [{ items: [message], hasMore: false }], pageParams: [undefined] };
    }
    // A message older than every loaded page is left out: it comes with the next page, which begins
    // at the oldest message held.
    const at = chat.pages.findIndex(({ items, hasMore }) => !hasMore || items.some(isEarlier));
    const page = chat.pages[at];
    if (!page) return undefined;
    const items = page.items.toSpliced(page.items.findLastIndex(isEarlier) + 1, 0, message);
    return { ...chat, pages: chat.pages.toSpliced(at, 1, { ...page, items }) };
  });
}

const KEPT_PAGES = 2;

/** Drops the older pages, which the user has loaded by scrolling back. */
export function keepNewestPages(cache: QueryClient, taskId: string): void {
  const queryKey = messagesKey(taskId);
  const updatedAt = cache.getQueryState(queryKey)?.dataUpdatedAt;
  const cut = (chat?: CachedChat) =>
    chat && {
      pages: chat.pages.slice(0, KEPT_PAGES),
      pageParams: chat.pageParams.slice(0, KEPT_PAGES),
    };
  if (updatedAt) cache.setQueryData<CachedChat>(queryKey, cut, { updatedAt });
}

/** Rewrites the messages of every page. A chat that is not in the cache stays out of it. */
function rewrite(cache: QueryClient, taskId: string, change: (items: Message[]) => Message[]) {
  cache.setQueryData<CachedChat>(messagesKey(taskId), (chat) => {
    if (!chat) return undefined;
    return { ...chat, pages: chat.pages.map((page) => ({ ...page, items: change(page.items) })) };
  });
}

/** Reads the chat again if it is being read right now: that answer may lack the last change. */
function outdateReading(cache: QueryClient, taskId: string): void {
  const queryKey = messagesKey(taskId);
  if (cache.isFetching({ queryKey }) > 0) refresh(cache, [queryKey]);
}

const isShown = (chat: CachedChat, id: string): boolean =>
  chat.pages.some(({ items }) => items.some((message) => message.id === id));

/**
 * Adds a message unless the chat shows it already. A chat that was never opened has no cache, and
 * is read when it opens.
 */
export function receiveMessage(cache: QueryClient, message: Message): void {
  const chat = cache.getQueryData<CachedChat>(messagesKey(message.taskId));
  if (chat?.pages.length && !isShown(chat, message.id)) addMessage(cache, message);
  outdateReading(cache, message.taskId);
}

/** Replaces a message that has changed, or adds it if the chat doesn't show it yet. */
export function replaceMessage(cache: QueryClient, message: Message): void {
  rewrite(cache, message.taskId, (items) =>
    items.map((shown) => (shown.id === message.id ? message : shown)),
  );
  receiveMessage(cache, message);
}

/**
 * Marks messages as read by the other party. A message that isn't in the chat yet may still wait
 * for its id, so its mark is kept for later.
 */
export function receiveReadMarks(cache: QueryClient, taskId: string, ids: string[]): void {
  markMessagesRead(cache, taskId, ids);
  const chat = cache.getQueryData<CachedChat>(messagesKey(taskId));
  for (const id of ids) {
    if (!chat || !isShown(chat, id)) _addPendingReadMark(taskId, id);
  }
  outdateReading(cache, taskId);
}

export function markMessagesRead(cache: QueryClient, taskId: string, ids: string[]): void {
  const read = new Set(ids);
  rewrite(cache, taskId, (items) =>
    items.map((message) => (read.has(message.id) ? { ...message, isRead: true } : message)),
  );
}

/** Call it before sending: when the answer comes, somebody else may be signed in. */
export const authorIn = (taskId: string) => ({
  taskId,
  senderId: useAuthStore.getState().userId ?? "",
});

type Sent = (SendTextMessageRequest | PhotoFinalizeRequest | VoiceFinalizeRequest) & {
  clientRecordedAt: string;
};

/** Adds the user's own message once the server has it. The chat needn't be read again for that. */
export function receiveOwnMessage(
  cache: QueryClient,
  { taskId, senderId }: ReturnType<typeof authorIn>,
  sent: Sent,
  { messageId: id, createdAt, ...more }: SendTextMessageResponse | PhotoFinalizeResponse,
): void {
  const isRead = _consumePendingReadMark(taskId, id);
  const common = { id, taskId, senderId, isRead, createdAt, sentAt: sent.clientRecordedAt };
  const message: Message = { ...common, ...contentOf(sent), ...more };
  const queryKey = messagesKey(taskId);
  const chat = cache.getQueryState(queryKey);
  if (chat && chat.data === undefined) {
    // The chat couldn't be read before. Read it again, or it seems to hold only this message.
    addMessage(cache, message);
    refresh(cache, [queryKey]);
  } else {
    receiveMessage(cache, message);
  }
}

function contentOf(sent: Sent) {
  if ("body" in sent) {
    return { messageType: "text", body: sent.body, antifraudMasked: false } as const;
  }
  const mediaUrl = uploadedCopy(sent.s3Key);
  if ("durationSeconds" in sent) {
    return {
      messageType: "voice",
      mediaUrl,
      mediaMimeType: sent.mimeType,
      mediaDurationSeconds: sent.durationSeconds,
    } as const;
  }
  return {
    messageType: "photo",
    mediaUrl,
    mediaThumbUrl: mediaUrl,
    mediaMimeType: sent.mimeType,
    mediaImageWidth: sent.width,
    mediaImageHeight: sent.height,
  } as const;
}

/*
 * The other party may read a message before the sender has heard its id. The receipt waits here, by
 * task, until the answer names the message.
 */
const pendingReadMarks = new Map<string, Set<string>>();

export function _addPendingReadMark(taskId: string, messageId: string): void {
  const marks = pendingReadMarks.get(taskId) ?? new Set();
  pendingReadMarks.set(taskId, marks.add(messageId));
}

export function _consumePendingReadMark(taskId: string, messageId: string): boolean {
  const marks = pendingReadMarks.get(taskId);
  const wasMarked = marks?.delete(messageId) ?? false;
  if (marks?.size === 0) pendingReadMarks.delete(taskId);
  return wasMarked;
}

export function _clearPendingReadMarks(taskId: string): void {
  pendingReadMarks.delete(taskId);
}

import type {
  GetMessagesResponse,
  Message,
  SendTextMessageResponse,
  TextMessage,
} from "@quorvel/contract/chat";
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import { messagesKey } from "./keys";
import { refreshAfterNews } from "./requests";

/*
 * The cached chat of a task: pages from new to old, each with its oldest message first. What arrives
 * or is written here goes to the end of the first page.
 */
type CachedChat = InfiniteData<GetMessagesResponse, string | undefined>;

export function appendMessage(cache: QueryClient, message: Message): void {
  cache.setQueryData<CachedChat>(messagesKey(message.taskId), (chat) => {
    const [newest, ...older] = chat?.pages ?? [];
    if (!chat || !newest) {
      return { pages: [{ items: [message], hasMore: false }], pageParams: [undefined] };
    }
    return { ...chat, pages: [{ ...newest, items: [...newest.items, message] }, ...older] };
  });
}

/** Rewrites the messages of every page. A chat that is not in the cache stays out of it. */
function rewrite(cache: QueryClient, taskId: string, change: (items: Message[]) => Message[]) {
  cache.setQueryData<CachedChat>(messagesKey(taskId), (chat) => {
    if (!chat) return undefined;
    return { ...chat, pages: chat.pages.map((page) => ({ ...page, items: change(page.items) })) };
  });
}

/** A reading under way may have missed what was just written into the chat. */
export function outdateReading(cache: QueryClient, taskId: string): void {
  const queryKey = messagesKey(taskId);
  if (cache.isFetching({ queryKey }) > 0) refreshAfterNews(cache, [queryKey]);
}

const isShown = (chat: CachedChat, id: string): boolean =>
  chat.pages.some(({ items }) => items.some((message) => message.id === id));

/** Adds what the other party wrote. It may come twice, and a chat never opened is left to be read. */
export function receiveMessage(cache: QueryClient, message: Message): void {
  const chat = cache.getQueryData<CachedChat>(messagesKey(message.taskId));
  if (chat?.pages.length && !isShown(chat, message.id)) appendMessage(cache, message);
  outdateReading(cache, message.taskId);
}

/** Shows a message as it now reads, also one that wasn't there yet. */
export function replaceMessage(cache: QueryClient, message: Message): void {
  rewrite(cache, message.taskId, (items) =>
    items.map((shown) => (shown.id === message.id ? message : shown)),
  );
  receiveMessage(cache, message);
}

/** The other party read these. One that isn't there yet may be a text still without its id. */
export function receiveReadMarks(cache: QueryClient, taskId: string, ids: string[]): void {
  markMessagesRead(cache, taskId, ids);
  const chat = cache.getQueryData<CachedChat>(messagesKey(taskId));
  for (const id of ids) {
    if (!chat || !isShown(chat, id)) _addPendingReadMark(taskId, id);
  }
  outdateReading(cache, taskId);
}

export function removeMessage(cache: QueryClient, { taskId, id }: Message): void {
  rewrite(cache, taskId, (items) => items.filter((message) => message.id !== id));
}

export function markMessagesRead(cache: QueryClient, taskId: string, ids: string[]): void {
  const read = new Set(ids);
  rewrite(cache, taskId, (items) =>
    items.map((message) => (read.has(message.id) ? { ...message, isRead: true } : message)),
  );
}

/** The server has taken the user's text, which lives on under the server's id and time. */
export function settleText(
  cache: QueryClient,
  written: TextMessage,
  { messageId, createdAt, antifraudMasked }: SendTextMessageResponse,
): void {
  const { taskId } = written;
  const wasRead = _consumePendingReadMark(taskId, messageId);
  const settle = (message: TextMessage): TextMessage => ({
    ...message,
    id: messageId,
    createdAt,
    sentAt: createdAt,
    antifraudMasked,
    isRead: wasRead || message.isRead,
  });

  let isThere = false;
  rewrite(cache, taskId, (items) =>
    items.map((message) => {
      const isIt = message.id === written.id || message.id === messageId;
      if (!isIt || message.messageType !== "text") return message;
      isThere = true;
      return settle(message);
    }),
  );
  // A refresh may have replaced the chat since. One signed out of is gone, and must not come back.
  const isCached = cache.getQueryData(messagesKey(taskId)) !== undefined;
  if (isCached && !isThere) appendMessage(cache, settle(written));
}

/*
 * The other party may read a text before the sender has heard its id. The receipt waits here, by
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

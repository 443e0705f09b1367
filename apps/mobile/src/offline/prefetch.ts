import type { GetMessagesResponse } from "@quorvel/contract/chat";
import type { TasksMyActiveRole } from "@quorvel/contract/task-lists";
import {
  type InfiniteData,
  type Query,
  type QueryClient,
  type QueryKey,
  useQueryClient,
} from "@tanstack/react-query";
import { useEffect } from "react";
import { messagesQuery } from "../api/chatPages";
import { taskDetailsRoot } from "../api/keys";
import { customerTaskQuery, performerTaskQuery, useMyTasks } from "../api/tasks";
import { isOnline, useIsOnline } from "../base/connectivity";
import { keepMedia, sweepMediaCache } from "../session/mediaCache";
import { isOfflineReadCacheKey } from "../session/queryPersist";

/* Keeps on the device, and current, whatever a user may open once the network is gone. */

const TASK_LIMIT = 10;
const CHAT_MEDIA_LIMIT = 40;
const FRESH_MS = 60_000;
const PERFORMER_STATUSES = ["accepted", "in_progress", "pending_review"];

/** Runs for as long as the mode is on screen. */
export function useActiveTaskCachePrefetch(role: TasksMyActiveRole): void {
  const cache = useQueryClient();
  const online = useIsOnline();
  const { data } = useMyTasks("active", role, { refetchInterval: false });

  useEffect(() => {
    void sweepMediaCache();
    return startOfflineCacheKeeper(cache);
  }, [cache]);

  useEffect(() => {
    if (!online || !data) return undefined;
    const taskIds = data.pages
      .flatMap(({ items }) => items)
      .filter(({ status }) => role === "customer" || PERFORMER_STATUSES.includes(status))
      .slice(0, TASK_LIMIT)
      .map(({ id }) => id);
    const run = { cancelled: false };
    void warmTasks(cache, role, taskIds, run);
    return () => {
      run.cancelled = true;
    };
  }, [cache, data, online, role]);
}

async function warmTasks(
  cache: QueryClient,
  role: TasksMyActiveRole,
  taskIds: string[],
  run: { cancelled: boolean },
): Promise<void> {
  for (const taskId of taskIds) {
    if (run.cancelled) return;
    // What fails now is tried again when the list changes or the network returns.
    await warmTask(cache, role, taskId).catch(() => {});
  }
}

async function warmTask(
  cache: QueryClient,
  role: TasksMyActiveRole,
  taskId: string,
): Promise<void> {
  const detail =
    role === "performer"
      ? await cache.fetchQuery({ ...performerTaskQuery(taskId), staleTime: FRESH_MS })
      : await cache.fetchQuery({ ...customerTaskQuery(taskId), staleTime: FRESH_MS });
  await keepMedia(taskMedia(detail));

  const chat = messagesQuery(taskId);
  const known = cache.getQueryData(chat.queryKey);
  // Somebody who has read further back would otherwise pay for every page again.
  const pages =
    known && known.pages.length > 1
      ? known
      : await cache.fetchInfiniteQuery({ ...chat, staleTime: FRESH_MS });
  await keepMedia(chatMedia(pages));
}

type TaskPhotos = { task: { briefPhotosUrls?: string[]; completionPhotosUrls?: string[] } };

const taskMedia = ({ task }: TaskPhotos): string[] => [
  ...(task.briefPhotosUrls ?? []),
  ...(task.completionPhotosUrls ?? []),
];

/** Voices and small pictures first: they are what a chat shows. */
function chatMedia({ pages }: InfiniteData<GetMessagesResponse>): string[] {
  const shown: (string | null)[] = [];
  const large: (string | null)[] = [];
  for (const message of pages.flatMap(({ items }) => items)) {
    if (message.messageType === "voice") shown.push(message.mediaUrl);
    if (message.messageType !== "photo") continue;
    shown.push(message.mediaThumbUrl);
    large.push(message.mediaUrl);
  }
  return [...shown, ...large].filter((address) => address !== null).slice(0, CHAT_MEDIA_LIMIT);
}

function mediaOf([domain, kind]: QueryKey, data: unknown): string[] {
  if (domain === "messages") return chatMedia(data as InfiniteData<GetMessagesResponse>);
  return domain === taskDetailsRoot[0] && kind === taskDetailsRoot[1]
    ? taskMedia(data as TaskPhotos)
    : [];
}

/**
 * Data that went out of date while no screen shows it is otherwise fetched when a screen opens:
 * too late for a user who is offline by then.
 */
export function startOfflineCacheKeeper(cache: QueryClient): () => void {
  return cache.getQueryCache().subscribe((event) => {
    if (event.type !== "updated" || event.action.type !== "invalidate") return;
    if (isWorthKeeping(event.query)) void renew(event.query).catch(() => {});
  });
}

function isWorthKeeping(query: Query): boolean {
  return (
    isOfflineReadCacheKey(query.queryKey) &&
    query.getObserversCount() === 0 &&
    query.state.data !== undefined &&
    query.options.queryFn !== undefined &&
    isOnline()
  );
}

async function renew(query: Query): Promise<void> {
  // An answer already on its way may be older than the change.
  const data = await query.fetch(undefined, { cancelRefetch: true });
  await keepMedia(mediaOf(query.queryKey, data));
}

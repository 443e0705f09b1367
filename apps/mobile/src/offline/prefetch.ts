import type { TasksMyActiveRole } from "@quorvel/contract/task-lists";
import { type QueryClient, useInfiniteQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { messagesQuery } from "#/api/chatPages";
import { FRESH_MS } from "#/api/freshness";
import { customerTaskQuery, myTasksQuery, performerTaskQuery } from "#/api/tasks";
import { useIsOnline } from "#/base/connectivity";
import { keepMedia, sweepMediaCache } from "#/session/mediaCache";
import { afterScreen } from "./afterScreen";
import { startOfflineCacheKeeper } from "./cacheKeeper";
import { chatMedia, taskMedia } from "./media";

/* Brings to the device whatever a user may open once the network is gone. */

const TASK_LIMIT = 10;
const PERFORMER_STATUSES = ["accepted", "in_progress", "pending_review"];

/** Runs for as long as the mode is on screen. */
export function useActiveTaskCachePrefetch(role: TasksMyActiveRole): void {
  const cache = useQueryClient();
  const online = useIsOnline();
  // Only follows the list: its screen loads it, or else `warmTasks`.
  const { data } = useInfiniteQuery({ ...myTasksQuery("active", role), enabled: false });

  useEffect(() => {
    void sweepMediaCache();
    return startOfflineCacheKeeper(cache);
  }, [cache]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new list has other tasks.
  useEffect(() => {
    if (!online) return undefined;
    const run = { cancelled: false };
    // What fails now is tried again when the list changes or the network returns.
    warmTasks(cache, role, run).catch(() => {});
    return () => {
      run.cancelled = true;
    };
  }, [cache, data, online, role]);
}

async function warmTasks(
  cache: QueryClient,
  role: TasksMyActiveRole,
  run: { cancelled: boolean },
): Promise<void> {
  await afterScreen(cache);
  if (run.cancelled) return;
  const list = { ...myTasksQuery("active", role), staleTime: FRESH_MS.offlineCopy };
  const isShown = cache.getQueryCache().find(list)?.isActive();
  const known = isShown ? cache.getQueryData(list.queryKey) : await cache.fetchInfiniteQuery(list);
  const tasks = (known?.pages ?? [])
    .flatMap(({ items }) => items)
    .filter(({ status }) => role === "customer" || PERFORMER_STATUSES.includes(status))
    .slice(0, TASK_LIMIT);
  for (const { id } of tasks) {
    await afterScreen(cache);
    if (run.cancelled) return;
    await warmTask(cache, role, id).catch(() => {});
  }
}

async function warmTask(
  cache: QueryClient,
  role: TasksMyActiveRole,
  taskId: string,
): Promise<void> {
  const detail =
    role === "performer"
      ? await cache.fetchQuery({ ...performerTaskQuery(taskId), staleTime: FRESH_MS.offlineCopy })
      : await cache.fetchQuery({ ...customerTaskQuery(taskId), staleTime: FRESH_MS.offlineCopy });
  await keepMedia(taskMedia(detail));

  const chat = messagesQuery(taskId);
  const known = cache.getQueryData(chat.queryKey);
  // A chat with several pages isn't fetched anew: that would load every page again.
  const pages =
    known && known.pages.length > 1
      ? known
      : await cache.fetchInfiniteQuery({ ...chat, staleTime: FRESH_MS.offlineCopy });
  await keepMedia(chatMedia(pages));
}

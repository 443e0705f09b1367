/*
 * Finds a readable name for a task in the query cache alone, and follows the cache so that a title
 * which arrives later replaces the fallback.
 */
import type { TasksMyActiveResponse } from "@quorvel/contract/task-lists";
import {
  type InfiniteData,
  notifyManager,
  type QueryClient,
  useQueryClient,
} from "@tanstack/react-query";
import { useSyncExternalStore } from "react";
import { myTasksRoot } from "#/api/keys";
import { performerTaskQuery } from "#/api/tasks";

/** The task's title if the phone has it. The server isn't asked. */
export function useTaskLabel(taskId: string): string {
  const cache = useQueryClient();
  // Another screen may still be loading a list that has the title.
  const subscribe = (listener: () => void) =>
    cache.getQueryCache().subscribe(notifyManager.batchCalls(listener));
  // The snapshot is a string, so cache events that leave the label unchanged cause no new render.
  return useSyncExternalStore(subscribe, () => resolveTaskLabel(cache, taskId));
}

function resolveTaskLabel(cache: QueryClient, taskId: string): string {
  const lists = cache.getQueriesData<InfiniteData<TasksMyActiveResponse>>({
    queryKey: myTasksRoot,
  });
  // A list without data counts as empty, and an item without a title is passed over.
  const listed = lists
    .flatMap(([, list]) => list?.pages ?? [])
    .flatMap(({ items }) => items)
    .find(({ id, title }) => id === taskId && title);
  if (listed) return listed.title;
  const detail = cache.getQueryData(performerTaskQuery(taskId).queryKey);
  const title = detail?.role === "performer-accepted" && detail.task.title;
  // An ID ending in "12ab34" gives "Задача …12ab34".
  return title || `Задача …${taskId.slice(-6)}`;
}

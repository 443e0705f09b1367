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

/** What the task is called, as far as the phone knows: nothing is asked of the server. */
export function useTaskLabel(taskId: string): string {
  const cache = useQueryClient();
  // Its list may still be on its way for another screen.
  const subscribe = (listener: () => void) =>
    cache.getQueryCache().subscribe(notifyManager.batchCalls(listener));
  return useSyncExternalStore(subscribe, () => resolveTaskLabel(cache, taskId));
}

function resolveTaskLabel(cache: QueryClient, taskId: string): string {
  const lists = cache.getQueriesData<InfiniteData<TasksMyActiveResponse>>({
    queryKey: myTasksRoot,
  });
  const listed = lists
    .flatMap(([, list]) => list?.pages ?? [])
    .flatMap(({ items }) => items)
    .find(({ id, title }) => id === taskId && title);
  if (listed) return listed.title;
  const detail = cache.getQueryData(performerTaskQuery(taskId).queryKey);
  const title = detail?.role === "performer-accepted" && detail.task.title;
  return title || `Задача …${taskId.slice(-6)}`;
}

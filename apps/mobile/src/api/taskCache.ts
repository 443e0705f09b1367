import type { TaskStatus } from "@quorvel/contract/shared";
import type { TasksMyActiveResponse } from "@quorvel/contract/task-lists";
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import { myTasksRoot } from "./keys";
import { customerTaskQuery, performerTaskQuery } from "./tasks";

/*
 * What the user did without a network shows at once. The values stay until the server's own replace
 * them. An updater that gives nothing leaves its entry as it is.
 */

/** Shows a performer's task in a state that the server has yet to confirm. */
export function optimisticPerformerStatus(
  cache: QueryClient,
  taskId: string,
  status: TaskStatus,
): void {
  cache.setQueryData(performerTaskQuery(taskId).queryKey, (detail) => {
    if (detail?.role !== "performer-accepted") return undefined;
    const now = status === "in_progress" ? new Date().toISOString() : null;
    const startedAt = detail.task.startedAt ?? now;
    return { ...detail, task: { ...detail.task, status, startedAt } };
  });
  patchListedStatus(cache, taskId, status);
}

/** Writes fields that the server has yet to confirm over the customer's view of a task. */
export function patchCustomerTaskCache(
  cache: QueryClient,
  taskId: string,
  fields: Partial<TaskCustomerView>,
): void {
  cache.setQueryData(
    customerTaskQuery(taskId).queryKey,
    (detail) => detail && { ...detail, task: { ...detail.task, ...fields } },
  );
  if (fields.status) patchListedStatus(cache, taskId, fields.status);
}

function patchListedStatus(cache: QueryClient, taskId: string, status: TaskStatus): void {
  cache.setQueriesData<InfiniteData<TasksMyActiveResponse>>({ queryKey: myTasksRoot }, (list) => {
    if (!list?.pages.some(({ items }) => items.some(({ id }) => id === taskId))) return undefined;
    const pages = list.pages.map((page) => ({
      ...page,
      items: page.items.map((item) => (item.id === taskId ? { ...item, status } : item)),
    }));
    return { ...list, pages };
  });
}

import type { TaskStatus } from "@quorvel/contract/shared";
import type { TasksMyActiveItem, TasksMyActiveResponse } from "@quorvel/contract/task-lists";
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import { serverNow } from "#/base/serverClock";
import { myTasksRoot } from "./keys";
import { customerTaskQuery, performerTaskQuery } from "./tasks";

/*
 * Shows the user's own steps at once, also without a network. The values stay until the task is
 * read again. An updater that returns undefined leaves its cache entry as it is.
 */

/** Shows a performer's task in a state that the server hasn't confirmed yet. */
export function optimisticPerformerStatus(
  cache: QueryClient,
  taskId: string,
  status: TaskStatus,
  doneAt = serverNow().toISOString(),
): void {
  cache.setQueryData(performerTaskQuery(taskId).queryKey, (detail) => {
    if (detail?.role !== "performer-accepted") return undefined;
    const startedAt = detail.task.startedAt ?? (status === "in_progress" ? doneAt : null);
    return { ...detail, task: { ...detail.task, status, startedAt } };
  });
  patchListedStatus(cache, taskId, status);
}

const STEPS: readonly TaskStatus[] = ["accepted", "in_progress", "pending_review"];

/**
 * Shows a step that the server has just accepted. Until the task is read again, its old state would
 * offer the same step once more. A task in a later state isn't changed.
 */
export function showPerformerStep(
  cache: QueryClient,
  taskId: string,
  step: "in_progress" | "pending_review",
  doneAt?: string,
): void {
  const detail = cache.getQueryData(performerTaskQuery(taskId).queryKey);
  if (detail?.role !== "performer-accepted") return;
  const isBehind = STEPS.slice(0, STEPS.indexOf(step)).includes(detail.task.status);
  if (isBehind) optimisticPerformerStatus(cache, taskId, step, doneAt);
}

/** Changes some fields of the cached task as its customer sees it. */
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

/** Copies a task's state from its screen into the lists, before the lists are read again. */
export function showInLists(cache: QueryClient, task: TaskCustomerView): void {
  const { id, status, startedAt, paymentStatus } = task;
  patchListed(cache, id, { status, startedAt, isPublished: paymentStatus === "authorized" });
}

const patchListedStatus = (cache: QueryClient, taskId: string, status: TaskStatus): void =>
  patchListed(cache, taskId, { status });

function patchListed(cache: QueryClient, taskId: string, fields: Partial<TasksMyActiveItem>): void {
  const names = Object.keys(fields) as (keyof TasksMyActiveItem)[];
  const isOutdated = (item: TasksMyActiveItem) =>
    item.id === taskId && names.some((name) => item[name] !== fields[name]);
  cache.setQueriesData<InfiniteData<TasksMyActiveResponse>>({ queryKey: myTasksRoot }, (list) => {
    if (!list?.pages.some(({ items }) => items.some(isOutdated))) return undefined;
    const pages = list.pages.map((page) => ({
      ...page,
      items: page.items.map((item) => (item.id === taskId ? { ...item, ...fields } : item)),
    }));
    return { ...list, pages };
  });
}

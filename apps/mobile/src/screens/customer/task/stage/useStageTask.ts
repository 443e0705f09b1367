import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { myTasksKey } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { showInLists } from "#/api/taskCache";
import { useIsOnline } from "#/base/connectivity";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { type StageRoute, stageOf } from "../../taskStage";
import { useIsCancelling } from "./useCancelTask";
import { useScreenTask } from "./useScreenTask";

/**
 * The task of a screen that shows one stage. Once the task has moved on, the screen of its new
 * stage takes over. Until then `task` is undefined, so that nothing outdated is shown.
 */
export function useStageTask(stage: StageRoute) {
  const { taskId, query, task } = useScreenTask();
  const cache = useQueryClient();
  const online = useIsOnline();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const next = task && stageOf(task);

  // The stored task may be older than the notification that opened this screen. So the screen waits
  // for a running request, unless there is no network.
  const isSure = !query.isFetching || query.failureCount > 0 || !online;
  // Only a task that was just read updates the lists: a stored one may be older than they are.
  const isRead = query.isFetchedAfterMount && query.isSuccess;
  useEffect(() => {
    if (task && isRead) showInLists(cache, task);
  }, [cache, task, isRead]);

  const isLeaving = useIsCancelling(taskId);
  const target = isSure && !isLeaving && next !== stage ? next : undefined;
  const moveOn = useEffectEvent((to: StageRoute) => {
    refresh(cache, [myTasksKey("active", "customer")]);
    replaceSelf(to, { taskId });
  });
  useEffect(() => {
    if (target) moveOn(target);
  }, [target]);

  return { taskId, query, task: next === stage ? task : undefined };
}

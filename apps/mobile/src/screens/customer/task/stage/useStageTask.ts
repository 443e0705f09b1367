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
 * The task of a screen that shows one stage. As soon as the task has moved on, the screen of its new
 * stage takes this one's place; until then there is no task to show, so nothing outdated is claimed.
 */
export function useStageTask(stage: StageRoute) {
  const { taskId, query, task } = useScreenTask();
  const cache = useQueryClient();
  const online = useIsOnline();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const next = task && stageOf(task);

  // What the device holds may be older than the push that opened this screen, so a running request
  // is waited for. Without a network there is nothing to wait for.
  const isSure = !query.isFetching || query.failureCount > 0 || !online;
  // Without a network a list may be newer than what is held of the task.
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

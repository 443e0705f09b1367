import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useEffect, useEffectEvent } from "react";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { type StageRoute, stageOf } from "../../taskStage";
import { useScreenTask } from "./useScreenTask";

/**
 * The task of a screen that comes after the customer's confirmation. The confirmation may still
 * wait in the outbox, so the task's own status doesn't count. If the server refuses the
 * confirmation, the screen of the task's real stage takes over.
 */
export function useConfirmedTask(stage: StageRoute) {
  const { taskId, query, task: read } = useScreenTask();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const isRefused = useOutbox(({ items }) =>
    items.some(
      (item) =>
        item.kind === "task.confirm" && item.taskId === taskId && item.state === "conflicted",
    ),
  );
  const waiting = useOutbox(({ items }) =>
    items.filter(isWaitingReview).find((item) => item.taskId === taskId),
  );
  // With its rating, or the screens that rate and show the task would replace each other for ever.
  const task = read && withReview(read, waiting);
  const next = task && isRefused ? stageOf(task) : stage;
  const moveOn = useEffectEvent(() => replaceSelf(next, { taskId }));
  useEffect(() => {
    if (next !== stage) moveOn();
  }, [next, stage]);
  return { taskId, query, task: next === stage ? task : undefined };
}

const isWaitingReview = (item: OutboxItem): item is OutboxItem<"task.review"> =>
  item.kind === "task.review" && item.state !== "conflicted";

/** Until a rating leaves the outbox, the server's answers don't have it, and it would disappear. */
function withReview(task: TaskCustomerView, waiting?: OutboxItem<"task.review">): TaskCustomerView {
  if (!waiting || task.review) return task;
  const { rating, comment = null } = waiting.payload;
  return { ...task, review: { rating, comment, createdAt: waiting.clientRecordedAt } };
}

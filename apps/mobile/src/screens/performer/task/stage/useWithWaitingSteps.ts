import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { type OutboxItem, useOutbox } from "../../../../session/outbox";

/**
 * The task as its performer has taken it on. Until an arrival or a report has gone out, the server
 * knows nothing of it, and its answers would set the clock back or offer the same step again.
 */
export function useWithWaitingSteps<Task extends TaskPerformerAcceptedView | undefined>(
  task: Task,
): Task {
  const waits = ({ taskId, state }: OutboxItem) => taskId === task?.id && state !== "conflicted";
  const arrivedAt = useOutbox(
    ({ items }) => items.find((item) => isArrival(item) && waits(item))?.clientRecordedAt,
  );
  const isReported = useOutbox(({ items }) =>
    items.some((item) => item.kind === "task.complete" && waits(item)),
  );
  if (task?.status !== "accepted" && task?.status !== "in_progress") return task;
  if (arrivedAt === undefined && !isReported) return task;
  return {
    ...task,
    status: isReported ? "pending_review" : "in_progress",
    startedAt: task.startedAt ?? arrivedAt ?? null,
  };
}

const isArrival = ({ kind }: OutboxItem) => kind === "task.arrive" || kind === "task.route.arrive";

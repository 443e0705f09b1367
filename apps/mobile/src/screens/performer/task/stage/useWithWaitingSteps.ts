import type { TaskStatus } from "@quorvel/contract/shared";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { isStart } from "#/session/outboxItem";

type Stage = { id: string; status: TaskStatus; startedAt: string | null };

/**
 * The task with the steps that wait in the outbox. The server doesn't know of them yet: its answer
 * alone would show the earlier stage and offer the same step again.
 */
export function useWithWaitingSteps<Task extends Stage | undefined>(task: Task): Task {
  const isOurs = ({ taskId }: OutboxItem) => taskId === task?.id;
  const waits = (item: OutboxItem) => isOurs(item) && item.state !== "conflicted";
  const arrivedAt = useOutbox(
    ({ items }) => items.find((item) => isArrival(item) && waits(item))?.clientRecordedAt,
  );
  const isReported = useOutbox(({ items }) =>
    items.some((item) => item.kind === "task.complete" && waits(item)),
  );
  const isStartRefused = useOutbox(({ items }) =>
    items.some((item) => isStart(item) && isOurs(item) && !waits(item)),
  );
  if (task?.status !== "accepted" && task?.status !== "in_progress") return task;
  if (arrivedAt === undefined && !isReported) return task;
  // The start was refused: all later steps wait until the performer arrives again.
  if (isStartRefused && task.status === "accepted") return task;
  return {
    ...task,
    status: isReported ? "pending_review" : "in_progress",
    startedAt: task.startedAt ?? arrivedAt ?? null,
  };
}

const isArrival = ({ kind }: OutboxItem) => kind === "task.arrive" || kind === "task.route.arrive";

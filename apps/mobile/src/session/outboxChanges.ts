import {
  discardOutboxItem,
  type OutboxAction,
  type OutboxItem,
  type OutboxKind,
  useOutbox,
} from "./outbox";
import { isProof, isSelfieDue } from "./outboxItem";

/* What happens to unsent actions because of others. */

/** Queues an action that a task can have only once, unless it waits already. */
export function queueOnce(action: OutboxAction): void {
  const { hasPending, enqueue } = useOutbox.getState();
  if (!hasPending(action.kind, action.taskId)) enqueue(action);
}

/** What the server refused gives way to what was done anew, which would else wait behind it. */
export function forgetRefused(kind: OutboxKind, taskId: string): void {
  for (const item of useOutbox.getState().items) {
    if (item.kind === kind && item.taskId === taskId && item.state === "conflicted") {
      dropFromOutbox(item);
    }
  }
}

const STEPS: readonly OutboxKind[] = ["task.arrive", "task.route.arrive", "task.complete"];

const stepsOf = (taskId: string) =>
  useOutbox.getState().items.filter((item) => item.taskId === taskId && STEPS.includes(item.kind));

/** Nobody is asked to settle an arrival at a task that they have given up since. */
export const forgetSteps = (taskId: string): void => stepsOf(taskId).forEach(discardOutboxItem);

/** The same for a task that was taken away. What shows the work is still needed, if only by support. */
export const forgetLostSteps = (taskId: string): void =>
  stepsOf(taskId)
    .filter((item) => !isProof(item))
    .forEach(discardOutboxItem);

/** Takes an action out for good. The photos of a report stay: its form shows them again. */
export function dropFromOutbox(item: OutboxItem): void {
  if (item.kind === "task.complete") useOutbox.getState().remove(item.id);
  else discardOutboxItem(item);
}

/** The selfie that the task's report waited for is there, or won't come: the report needn't pause. */
export function releaseReport(taskId: string): void {
  const { items, patch } = useOutbox.getState();
  for (const item of items) {
    if (item.taskId === taskId && isSelfieDue(item)) {
      patch(item.id, { nextRetryAt: 0, lastError: undefined });
    }
  }
}

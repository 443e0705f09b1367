import {
  discardOutboxItem,
  type OutboxAction,
  type OutboxItem,
  type OutboxKind,
  useOutbox,
} from "./outbox";
import { isProof, isSelfieDue } from "./outboxItem";

/* How one action changes others that wait in the outbox. */

/** Queues an action that a task can have only once, unless it waits already. */
export function queueOnce(action: OutboxAction): void {
  const { hasPending, enqueue } = useOutbox.getState();
  if (!hasPending(action.kind, action.taskId)) enqueue(action);
}

/** Removes refused actions of this kind: a new one would wait behind them. */
export function forgetRefused(kind: OutboxKind, taskId: string): void {
  for (const item of useOutbox.getState().items) {
    if (item.kind === kind && item.taskId === taskId && item.state === "conflicted") {
      dropFromOutbox(item);
    }
  }
}

/** The performer's arrivals, at every stop of a route, and the report. */
const PROGRESS: readonly OutboxKind[] = ["task.arrive", "task.route.arrive", "task.complete"];

const progressIn = (taskId: string) =>
  useOutbox
    .getState()
    .items.filter((item) => item.taskId === taskId && PROGRESS.includes(item.kind));

/** Removes the progress of a task that the performer gave up: nothing is left to settle. */
export const forgetProgress = (taskId: string): void =>
  progressIn(taskId).forEach(discardOutboxItem);

/** The same for a task that was taken away, but keeps what proves the work, for support. */
export const forgetLostProgress = (taskId: string): void =>
  progressIn(taskId)
    .filter((item) => !isProof(item))
    .forEach(discardOutboxItem);

/** Takes an action out for good. The photos of a report stay: its form shows them again. */
export function dropFromOutbox(item: OutboxItem): void {
  if (item.kind === "task.complete") useOutbox.getState().remove(item.id);
  else discardOutboxItem(item);
}

/** Lets a report go that waited for a selfie: the selfie was sent, or isn't asked for any more. */
export function releaseReport(taskId: string): void {
  const { items, patch } = useOutbox.getState();
  for (const item of items) {
    if (item.taskId === taskId && isSelfieDue(item)) {
      patch(item.id, { nextRetryAt: 0, lastError: undefined });
    }
  }
}

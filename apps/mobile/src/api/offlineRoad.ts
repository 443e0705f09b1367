import { NetworkError, OfflineQueuedError } from "../base/errors";
import { type OutboxAction, useOutbox } from "../session/outbox";

/**
 * Sends what the user did. Without any answer it goes to the outbox instead, and the caller learns
 * that it waits for the network; a refusal stays a failure. `queue` gives the id to report.
 */
export async function sendOrQueue<T>(send: () => Promise<T>, queue: () => string): Promise<T> {
  const { owner } = useOutbox.getState();
  try {
    return await send();
  } catch (error) {
    // Another user may have signed in during a long wait; it must not be sent in their name.
    const isMine = useOutbox.getState().owner === owner;
    if (!(error instanceof NetworkError) || !isMine) throw error;
    throw new OfflineQueuedError(queue());
  }
}

/** Queues an action that a task can have only once, unless it waits already. */
export function queueOnce(action: OutboxAction): void {
  const { hasPending, enqueue } = useOutbox.getState();
  if (!hasPending(action.kind, action.taskId)) enqueue(action);
}

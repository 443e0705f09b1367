import { NetworkError, OfflineQueuedError } from "../base/errors";
import { otherWindows } from "../platform/system/otherWindows";
import {
  discardOutboxItem,
  type OutboxAction,
  type OutboxItem,
  type OutboxKind,
  useOutbox,
} from "../session/outbox";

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

/**
 * The same for what can't be done again when it is lost: it stands in the outbox from the beginning,
 * and the end of the application costs nothing.
 */
export async function sendWrittenDown<T>(action: OutboxAction, send: () => Promise<T>): Promise<T> {
  const { owner, patch } = useOutbox.getState();
  const item = writeDown(action);
  // What another user has signed in over is set aside for the first one's return.
  const isMine = () => useOutbox.getState().owner === owner;
  try {
    const answer = await (item ? holdItem(item, send) : send());
    if (item && isMine()) discardOutboxItem(item);
    return answer;
  } catch (error) {
    if (!item || !isMine()) throw error;
    if (!(error instanceof NetworkError)) {
      discardOutboxItem(item);
      throw error;
    }
    patch(item.id, { state: "queued" });
    throw new OfflineQueuedError(item.id);
  }
}

/** Another window of the browser sees the item, too, and leaves it alone meanwhile. */
async function holdItem<T>({ id }: OutboxItem, send: () => Promise<T>): Promise<T> {
  const held = await otherWindows.runAlone(id, async () => ({ answer: await send() }));
  return held ? held.answer : send();
}

/** Nothing when the disk is full: the action may still go out. */
function writeDown(action: OutboxAction) {
  const { enqueue, begin } = useOutbox.getState();
  try {
    const item = enqueue(action);
    begin(item.id);
    return item;
  } catch {
    return undefined;
  }
}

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

/** Takes an action out for good. The photos of a report stay: its form shows them again. */
export function dropFromOutbox(item: OutboxItem): void {
  if (item.kind === "task.complete") useOutbox.getState().remove(item.id);
  else discardOutboxItem(item);
}

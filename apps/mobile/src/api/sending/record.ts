import { newItem, type OutboxAction, useOutbox } from "#/session/outbox";
import { openLine } from "../request/line";
import { attempt, onFullPhone, refreshTask, settle } from "./deliver";
import { photosToFollow } from "./senders";

/**
 * Puts what the performer records on the way (an arrival, a cargo handover, an incident) into the
 * outbox; call `triggerOutboxSync` to send it. On a full phone it is sent at once instead, and
 * fails without a network. Keep its id for the next try: maybe only the answer was lost.
 */
export async function record(action: OutboxAction): Promise<void> {
  const { owner, enqueue, hold } = useOutbox.getState();
  try {
    enqueue(action);
  } catch {
    const item = newItem(action);
    const attempted = await attempt(item, openLine());
    if (attempted.outcome !== "sent") throw onFullPhone(attempted.error);
    // Somebody else has signed in meanwhile, and the outbox is theirs.
    if (useOutbox.getState().owner !== owner) return;
    settle(item, attempted);
    refreshTask(action.taskId);
    // The record has arrived, whatever becomes of its photos: the outbox tells of them.
    const photos = photosToFollow(item);
    if (photos) hold(photos);
  }
}

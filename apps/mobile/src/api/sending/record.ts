import { newItem, type OutboxAction, useOutbox } from "#/session/outbox";
import { openLine } from "../request/line";
import { attempt, onFullPhone, refreshTask } from "./deliver";
import { photosToFollow } from "./senders";

/**
 * Puts what the performer records on the way (an arrival, a cargo handover, an incident) into the
 * outbox; call `triggerOutboxSync` to send it. On a full phone it is sent at once instead, and
 * fails without a network. Keep its id for the next try: maybe only the answer was lost.
 */
export async function record(action: OutboxAction): Promise<void> {
  try {
    useOutbox.getState().enqueue(action);
  } catch {
    const item = newItem(action);
    const { outcome, error } = await attempt(item, openLine());
    if (outcome !== "sent") throw onFullPhone(error);
    refreshTask(action.taskId);
    const photos = photosToFollow(item);
    if (photos) await record(photos);
  }
}

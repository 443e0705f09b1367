import { newItem, type OutboxAction, useOutbox } from "../../session/outbox";
import { openLine } from "../request/line";
import { attempt, onFullPhone, refreshTask } from "./deliver";
import { photosToFollow } from "./senders";

/**
 * Notes down what somebody has recorded on the way; it goes out with the next pass. A full phone takes
 * no note: there it goes out at once, and fails where it can't. The next try needs the same id: maybe
 * only the answer was lost.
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

import { randomUuid } from "../../../platform/system/uuid";
import { PERSONAL_ENTRIES, personalStorage } from "../../../session/personalStorage";
import type { TaskRequest } from "./request";

/*
 * When the answer to a published task is lost, nobody knows whether the task is there. The server
 * does, by the request's key: the same task sent again under the same key is not made twice, and no
 * second hold is put on the card. So the key is kept until the server has answered, also when the
 * phone ends the application meanwhile.
 */

const NAME = "cust-create-attempt";
const storage = personalStorage(NAME);
const entry = PERSONAL_ENTRIES[NAME];

async function unanswered(): Promise<{ key?: string | undefined; task?: string | undefined }> {
  const [key, task] = (await storage.getItem(entry))?.split("\n") ?? [];
  return { key, task };
}

/**
 * What may differ between two tries of one task: a form that is opened anew has forgotten the
 * consent, and the first try may have used the credit up.
 */
function taskItself({
  emergencyContactConsent,
  replacementCreditId,
  ...task
}: TaskRequest): string {
  return JSON.stringify(task);
}

/** The key under which to send a task: that of its unanswered attempt, or a new one. */
export async function beginAttempt(body: TaskRequest): Promise<string> {
  const task = taskItself(body);
  const earlier = await unanswered();
  if (earlier.key && earlier.task === task) return earlier.key;
  const fresh = randomUuid();
  await storage.setItem(entry, `${fresh}\n${task}`);
  return fresh;
}

/** The server has answered. A later attempt may still wait for its own answer. */
export async function endAttempt(key: string): Promise<void> {
  if ((await unanswered()).key === key) await storage.removeItem(entry);
}

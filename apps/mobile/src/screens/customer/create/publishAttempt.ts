import { randomUuid } from "../../../platform/system/uuid";
import { PERSONAL_ENTRIES, personalStorage } from "../../../session/personalStorage";

/*
 * When the answer to a published task is lost, nobody knows whether the task is there. The server
 * does, by the request's key: the same task sent again under the same key is not made twice, and no
 * second hold is put on the card. So the key is kept until the server has answered, also when the
 * phone ends the application meanwhile.
 */

const NAME = "cust-create-attempt";
const storage = personalStorage(NAME);
const entry = PERSONAL_ENTRIES[NAME];

/** The key under which to send a task: that of its unanswered attempt, or a new one. */
export async function beginAttempt(body: string): Promise<string> {
  const kept = await storage.getItem(entry);
  const [key, sent] = kept?.split("\n") ?? [];
  if (key && sent === body) return key;
  const fresh = randomUuid();
  await storage.setItem(entry, `${fresh}\n${body}`);
  return fresh;
}

export async function endAttempt(): Promise<void> {
  await storage.removeItem(entry);
}

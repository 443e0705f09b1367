import { ApiError, NetworkError } from "#/base/errors";
import { kv } from "#/platform/storage/kv";
import { randomUuid } from "#/platform/system/uuid";
import { onPersonalStorageCleared, PERSONAL_ENTRIES } from "#/session/personalStorage";
import type { TaskRequest } from "./request";

/*
 * Without an answer the application doesn't know whether a task was published. The server knows it
 * by the request's key: the same task under the same key isn't made twice, and its price isn't held
 * twice. So the key is kept until the server has said what became of the task, even if the phone
 * ends the application meanwhile.
 */

export type Publication = { draftId: string; body: TaskRequest };

type Attempt = { key: string; draftId: string; task: string };

const NAME = "cust-create-attempt";
const ENTRY = PERSONAL_ENTRIES[NAME];

/** The attempt that a full phone couldn't save. It is lost when the application ends. */
let unsaved: Attempt | undefined;

onPersonalStorageCleared(() => {
  unsaved = undefined;
});

function openAttempt(): Attempt | undefined {
  if (unsaved) return unsaved;
  const [key, draftId, task] = kv.get(NAME, ENTRY)?.split("\n") ?? [];
  return key && draftId && task ? { key, draftId, task } : undefined;
}

function keep(attempt: Attempt): void {
  try {
    kv.set(NAME, ENTRY, [attempt.key, attempt.draftId, attempt.task].join("\n"));
    unsaved = undefined;
  } catch {
    unsaved = attempt;
  }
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

/** The draft was sent without an answer and then changed: the task may exist in its first form. */
export function mayExistOtherwise({ draftId, body }: Publication): boolean {
  const attempt = openAttempt();
  return attempt?.draftId === draftId && attempt.task !== taskItself(body);
}

/** The key under which to send a task: that of its open attempt, or a new one. */
export function beginAttempt({ draftId, body }: Publication): { key: string; isRepeated: boolean } {
  const task = taskItself(body);
  const attempt = openAttempt();
  if (attempt?.task === task) return { key: attempt.key, isRepeated: true };
  const key = randomUuid();
  keep({ key, draftId, task });
  return { key, isRepeated: false };
}

/** Forgets the key of a task whose fate is known. The key of a later attempt stays. */
export function endAttempt(key: string): void {
  if (openAttempt()?.key !== key) return;
  unsaved = undefined;
  kv.delete(NAME, ENTRY);
}

/** Whether this failure means that the task wasn't made. */
export function isRefusal(failure: unknown, isRepeated: boolean): boolean {
  if (failure instanceof NetworkError) return false;
  if (!(failure instanceof ApiError)) return !isRepeated;
  if (failure.status >= 500) return false;
  // These statuses are about the sender, and say nothing about an earlier try.
  return !isRepeated || (failure.status !== 401 && failure.status !== 429);
}

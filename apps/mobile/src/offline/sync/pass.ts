import { type Line, openLine } from "#/api/request/line";
import { type Attempt, attempt, refreshTask, settle, withItem } from "#/api/sending/deliver";
import { DECISIONS } from "#/api/sending/outcomes";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { heldBy } from "#/session/outboxOrder";
import { useAuthStore } from "#/session/session";

/** Sends what is due, one item after the other. Gives the number of items that left the outbox. */
export async function runPass(): Promise<number> {
  const { owner, syncable } = useOutbox.getState();
  // The next user of the phone has an outbox of their own.
  const isOwners = () => useOutbox.getState().owner === owner;
  const due = syncable();
  const lastOfTask = new Map(due.map(({ taskId }, at) => [taskId, at]));
  const outdated = new Set<string>();
  let sent = 0;
  const line = openLine();

  try {
    for (const [at, { id, taskId }] of due.entries()) {
      const tried = mayGo(id)
        ? await withItem(id, async (item) => {
            const attempted = await attemptSignedIn(item, line);
            if (isOwners()) settle(item, attempted);
            return attempted;
          })
        : undefined;
      if (!isOwners()) break;
      if (tried) {
        const { item: fate, refreshTask, endPass } = DECISIONS[tried.outcome];
        if (fate === "removed") sent += 1;
        if (refreshTask) outdated.add(taskId);
        if (endPass) break;
      }
      // Once for all its items: a refresh asks the server for everything that the screens show.
      if (lastOfTask.get(taskId) === at && outdated.delete(taskId)) refreshTask(taskId);
    }
  } finally {
    for (const taskId of outdated) refreshTask(taskId);
  }
  return sent;
}

/** A background run has nobody else to renew an expired token. */
async function attemptSignedIn(item: OutboxItem, line: Line): Promise<Attempt> {
  const first = await attempt(item, line);
  if (first.outcome !== "signedOut" || !(await useAuthStore.getState().refresh())) return first;
  const second = await attempt(item, line);
  return second.outcome === "sent" ? second : { ...second, outcome: "failedWithNewToken" };
}

/** Not when it was removed since the pass began, and not before what happened earlier. */
function mayGo(id: string): boolean {
  const { items } = useOutbox.getState();
  const item = items.find((each) => each.id === id);
  return item !== undefined && heldBy(item, items).length === 0;
}

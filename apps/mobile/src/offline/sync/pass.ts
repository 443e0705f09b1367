import { type Line, openLine } from "#/api/request/line";
import { type Attempt, attempt, refreshTask, settle, withItem } from "#/api/sending/deliver";
import { DECISIONS } from "#/api/sending/outcomes";
import { wasBackendSeenSince } from "#/base/connectivity";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { heldBy } from "#/session/outboxOrder";
import { useAuthStore } from "#/session/session";

/** Sends what is due, one item after the other. Gives the number of items that left the outbox. */
export async function runPass(): Promise<number> {
  const { owner, syncable } = useOutbox.getState();
  // If somebody else signs in during the pass, the outbox becomes theirs.
  const isOwners = () => useOutbox.getState().owner === owner;
  const due = stuckLast(syncable());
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
            if (attempted.outcome === "noAnswer") noteUnanswered(item);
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
      // Only after the task's last item: each refresh reads all that the screens show of the task.
      if (lastOfTask.get(taskId) === at && outdated.delete(taskId)) refreshTask(taskId);
    }
  } finally {
    for (const taskId of outdated) refreshTask(taskId);
  }
  return sent;
}

/** Whose request got no answer and ended the pass. */
let unanswered: { of: string; at: number; isStuck: boolean } | undefined;

/** The way that the phone has recorded goes apart; all else that happened in a task stays in order. */
const groupOf = ({ kind, taskId }: OutboxItem): string => (kind === "gps.trail" ? kind : taskId);

/** A group is stuck when it gets no answer again although the backend answers other requests. */
function noteUnanswered(item: OutboxItem): void {
  const of = groupOf(item);
  const isStuck = unanswered?.of === of && wasBackendSeenSince(unanswered.at);
  unanswered = { of, at: Date.now(), isStuck };
}

/** Puts the stuck group behind the others, which would otherwise never go. */
function stuckLast(due: OutboxItem[]): OutboxItem[] {
  if (!unanswered?.isStuck) return due;
  const { of } = unanswered;
  const isLast = (item: OutboxItem) => groupOf(item) === of;
  return [...due.filter((item) => !isLast(item)), ...due.filter(isLast)];
}

/** In a background run the REST client can't renew an expired token by itself. */
async function attemptSignedIn(item: OutboxItem, line: Line): Promise<Attempt> {
  const first = await attempt(item, line);
  if (first.outcome !== "signedOut" || !(await useAuthStore.getState().refresh())) return first;
  const second = await attempt(item, line);
  return second.outcome === "sent" ? second : { ...second, outcome: "failedWithNewToken" };
}

/** An item stays if it was removed since the pass began, or if an earlier one has to go first. */
function mayGo(id: string): boolean {
  const { items } = useOutbox.getState();
  const item = items.find((each) => each.id === id);
  return item !== undefined && heldBy(item, items).length === 0;
}

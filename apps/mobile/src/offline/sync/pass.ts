import {
  messagesKey,
  myTasksRoot,
  taskIncidentKey,
  taskKey,
  taskRouteKey,
  taskWaybillKey,
} from "../../api/keys";
import { type Line, openLine } from "../../api/line";
import { forgetUploads } from "../../api/putFile";
import { queryClient } from "../../api/queryClient";
import { refresh } from "../../api/requests";
import { showPerformerStep } from "../../api/taskCache";
import { otherWindows } from "../../platform/system/otherWindows";
import {
  discardOutboxItem,
  type OutboxItem,
  type OutboxKind,
  useOutbox,
} from "../../session/outbox";
import { isDamageProof, isStart, mediaCopiesOf } from "../../session/outboxItem";
import { useAuthStore } from "../../session/session";
import { isAlreadyDone } from "./done";
import { DECISIONS, notesOn, type Outcome, outcomeOf } from "./outcomes";
import { photosToFollow, sendItem } from "./send";

/** Sends what is due, one item after the other. Gives the number of items that left the outbox. */
export async function runPass(): Promise<number> {
  const { owner, syncable } = useOutbox.getState();
  const due = syncable();
  const lastOfTask = new Map(due.map(({ taskId }, at) => [taskId, at]));
  const outdated = new Set<string>();
  let sent = 0;
  const line = openLine();

  try {
    for (const [at, item] of due.entries()) {
      if (mayGo(item)) {
        const attempted = await otherWindows.runAlone(item.id, () => {
          useOutbox.getState().begin(item.id);
          return attemptSignedIn(item, line);
        });
        // The window in which it was written is sending it.
        if (!attempted) continue;
        const { outcome, error } = attempted;
        // The next user of the phone has an outbox of their own.
        if (useOutbox.getState().owner !== owner) break;
        settle(item, outcome, error);
        const { item: fate, refreshTask, endPass } = DECISIONS[outcome];
        if (fate === "removed") sent += 1;
        if (refreshTask) outdated.add(item.taskId);
        if (endPass) break;
      }
      // Once for all its items: a refresh asks the server for everything that the screens show.
      const isLast = lastOfTask.get(item.taskId) === at;
      if (isLast && outdated.delete(item.taskId)) refreshCached(item.taskId);
    }
  } finally {
    for (const taskId of outdated) refreshCached(taskId);
  }
  return sent;
}

type Attempt = { outcome: Outcome; error?: unknown };

/** A background run has nobody else to renew an expired token. */
async function attemptSignedIn(item: OutboxItem, line: Line): Promise<Attempt> {
  const first = await attempt(item, line);
  if (first.outcome !== "signedOut" || !(await useAuthStore.getState().refresh())) return first;
  const second = await attempt(item, line);
  return second.outcome === "sent" ? second : { ...second, outcome: "failedWithNewToken" };
}

async function attempt(item: OutboxItem, line: Line): Promise<Attempt> {
  try {
    await sendItem(item, line);
    return { outcome: "sent" };
  } catch (error) {
    const outcome = outcomeOf(error, item);
    if (outcome !== "conflict") return { outcome, error };
    try {
      const current = useOutbox.getState().items.find(({ id }) => id === item.id) ?? item;
      return (await isAlreadyDone(current, line)) ? { outcome: "sent" } : { outcome, error };
    } catch (unknown) {
      // Nobody can tell yet, so neither is the user told of a conflict.
      return { outcome: outcomeOf(unknown, item), error: unknown };
    }
  }
}

function settle(item: OutboxItem, outcome: Outcome, error: unknown): void {
  const { patch, remove } = useOutbox.getState();
  const decision = DECISIONS[outcome];
  const photos = outcome === "sent" ? photosToFollow(item) : undefined;
  const step = outcome === "sent" ? stepOf(item) : undefined;
  if (step) showPerformerStep(queryClient, item.taskId, step, item.clientRecordedAt);
  if (photos) {
    remove(item.id, photos);
  } else if (decision.item === "removed") {
    forgetUploads(mediaCopiesOf(item));
    discardOutboxItem(item);
  } else {
    if (decision.uploadAgain) forgetUploads(mediaCopiesOf(item));
    patch(item.id, {
      state: decision.item,
      retries: item.retries + (decision.isRetry ? 1 : 0),
      ...notesOn(error, decision, item.retries),
      ...(decision.uploadAgain && { payload: withoutKeys(item.payload) }),
    });
  }
}

function stepOf(item: OutboxItem): "in_progress" | "pending_review" | undefined {
  if (item.kind === "task.complete") return "pending_review";
  return isStart(item) ? "in_progress" : undefined;
}

const withoutKeys = (payload: OutboxItem["payload"]) =>
  "photos" in payload ? { ...payload, photos: [] } : payload;

const ARRIVALS: readonly OutboxKind[] = ["task.arrive", "task.route.arrive", "task.cargo"];
const AFTER_ARRIVALS: readonly OutboxKind[] = ["task.route.arrive", "task.cargo", "task.complete"];

/** What happens at the points of a task reaches the server in the order in which it happened. */
function mayGo(item: OutboxItem): boolean {
  const { items } = useOutbox.getState();
  const place = items.findIndex(({ id }) => id === item.id);
  // Removed since the pass began.
  if (place < 0) return false;
  return !AFTER_ARRIVALS.includes(item.kind) || !items.some(isBefore);

  function isBefore(other: OutboxItem, at: number): boolean {
    if (other.taskId !== item.taskId) return false;
    // Nothing is taken before the start, and whoever had to arrive anew did all the rest earlier.
    if (isStart(item) !== isStart(other)) return isStart(other);
    if (isDamageProof(other)) return item.kind === "task.complete";
    const age = other.createdAt - item.createdAt || at - place;
    return ARRIVALS.includes(other.kind) && age < 0;
  }
}

const refreshCached = (taskId: string) =>
  refresh(queryClient, [
    taskRouteKey(taskId),
    taskWaybillKey(taskId),
    taskIncidentKey(taskId),
    myTasksRoot,
    taskKey(taskId),
    messagesKey(taskId),
  ]);

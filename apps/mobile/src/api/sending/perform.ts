import { NoRoomError, OfflineQueuedError, SenderGoneError } from "#/base/errors";
import { useIsPresent } from "#/base/useIsPresent";
import {
  discardOutboxItem,
  firstTry,
  newItem,
  type OutboxAction,
  type OutboxItem,
  type OutboxKind,
  useOutbox,
} from "#/session/outbox";
import { dropFromOutbox, forgetRefused } from "#/session/outboxChanges";
import { isWords, mediaCopiesOf } from "#/session/outboxItem";
import { heldBy, mustReportWait } from "#/session/outboxOrder";
import { type Line, openLine } from "../request/line";
import { forgetUploads } from "../request/putFile";
import { PATIENCE_MS, SENT_LATER_TIMEOUT_MS } from "../request/unanswered";
import { type Attempt, attempt, onFullPhone, settle, withItem } from "./deliver";
import { DECISIONS } from "./outcomes";
import type { Answers } from "./senders";

type Tap = {
  /** Whether the user is still on the screen where they tapped. */
  isHere: () => boolean;
  /** The form's own idempotency key. */
  tryKey?: string | undefined;
};

/**
 * Sends what the user does on a screen, in the way in which the outbox sends it later. Without an
 * answer it waits there, and an OfflineQueuedError says so; a refusal stays a failure. Gives
 * nothing when an earlier try turns out to have done it.
 */
export function usePerform() {
  const isHere = useIsPresent();
  return <K extends keyof Answers>(action: OutboxAction<K>, tryKey?: string) => {
    const tap = { isHere, tryKey };
    return perform(action as OutboxAction, tap) as Promise<Answers[K] | undefined>;
  };
}

async function perform(action: OutboxAction, tap: Tap): Promise<unknown> {
  const { kind, taskId } = action;
  const earlier = waitingTry(action);
  const { items, keep } = useOutbox.getState();
  if (kind === "task.complete" && mustReportWait(items, taskId)) {
    const report = earlier ?? newItem(action);
    try {
      keep(report);
    } catch {
      throw new NoRoomError();
    }
    forgetRefused(kind, taskId);
    throw new OfflineQueuedError(report.id);
  }
  const written = earlier ?? (isWords(kind) ? writeDown(action) : undefined);
  if (written && heldBy(written, useOutbox.getState().items).length > 0) {
    throw new OfflineQueuedError(written.id);
  }
  const line = openLine({
    isLive: !earlier,
    tryKey: tap.tryKey,
    timeoutMs: SENT_LATER_TIMEOUT_MS,
  });
  if (!written) {
    const step = sameTry(action);
    return firstTry(step, () => conclude(step, line, tap));
  }

  const done = await withItem(written.id, async (item) => ({
    answer: await conclude(item, line, tap),
  }));
  if (done) return done.answer;
  // Another tap or the outbox is sending it right now.
  throw new OfflineQueuedError(written.id);
}

/** The same step or review while it still waits. A review that says something else replaces it. */
function waitingTry(action: OutboxAction): OutboxItem | undefined {
  const waiting = useOutbox.getState().items.find(isEarlierTry(action));
  if (!waiting || !isWords(action.kind) || nameOf(waiting) === nameOf(action)) return waiting;
  discardOutboxItem(waiting);
  return undefined;
}

/**
 * A task has each of its steps, and its review, only once: one that waits is tried again, as it is.
 * What can happen several times on the way goes through `record`.
 */
const happensOnce = (kind: OutboxKind): boolean => kind.startsWith("task.");

const isEarlierTry =
  ({ kind, taskId }: OutboxAction) =>
  (item: OutboxItem): boolean =>
    happensOnce(kind) &&
    item.kind === kind &&
    item.taskId === taskId &&
    item.state !== "conflicted";

/** Gives undefined on a full disk: the message or review can still be sent at once. */
function writeDown(action: OutboxAction): OutboxItem | undefined {
  try {
    return useOutbox.getState().enqueue(action);
  } catch {
    return undefined;
  }
}

async function conclude(item: OutboxItem, line: Line, { isHere }: Tap): Promise<unknown> {
  const { owner, keep } = useOutbox.getState();
  const attempted = await tryTwice(item, line);
  const { outcome, answer, error } = attempted;
  const { told, item: fate, uploadAgain } = DECISIONS[outcome];
  // If somebody else has signed in meanwhile, the item was set aside for its owner's return.
  const isOwners = useOutbox.getState().owner === owner;
  if (told === "done") {
    if (isOwners) {
      settle(item, attempted);
      forgetReplaced(item);
    }
    return answer;
  }
  if (!isOwners) throw new SenderGoneError();

  const isKept = isWords(item.kind) || !line.isLive;
  const waits = told === "waits" || (told === "wordsWait" && isKept);
  // A user who has left wouldn't see the refusal of their message: it stays in the outbox.
  if (!waits && (isHere() || !isWords(item.kind))) {
    if (told === "wordsWait") doubtful.set(nameOf(item), item);
    if (uploadAgain) forgetUploads(mediaCopiesOf(item));
    dropFromOutbox(item);
    throw error;
  }
  try {
    keep(item);
  } catch {
    throw onFullPhone(error);
  }
  forgetReplaced(item);
  settle(item, attempted);
  throw fate === "conflicted" ? error : new OfflineQueuedError(item.id);
}

/**
 * Tries once more after no answer: mostly only the answer was lost, and nobody has to read that
 * there is no network. After a long wait there is no second one.
 */
async function tryTwice(item: OutboxItem, line: Line): Promise<Attempt> {
  const began = Date.now();
  const first = await attempt(item, line);
  const isWorthIt = first.outcome === "noAnswer" && Date.now() - began < PATIENCE_MS;
  return isWorthIt ? attempt(item, line) : first;
}

/** Removes the same step or review if it was refused earlier: the new one would wait behind it. */
function forgetReplaced({ kind, taskId }: OutboxItem): void {
  if (happensOnce(kind)) forgetRefused(kind, taskId);
}

/**
 * Steps that the server may have taken although it reported trouble. The next tap sends the same
 * item, with the same key.
 */
const doubtful = new Map<string, OutboxItem>();

const nameOf = ({ kind, taskId, payload }: OutboxAction): string =>
  JSON.stringify([useOutbox.getState().owner, kind, taskId, payload]);

function sameTry(action: OutboxAction): OutboxItem {
  const name = nameOf(action);
  const earlier = doubtful.get(name);
  doubtful.delete(name);
  return earlier ?? newItem(action);
}

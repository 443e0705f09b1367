import { NetworkError, NoRoomError } from "#/base/errors";
import { otherWindows } from "#/platform/system/otherWindows";
import { discardOutboxItem, type OutboxItem, useOutbox } from "#/session/outbox";
import { forgetLostProgress } from "#/session/outboxChanges";
import { isStart, mediaCopiesOf } from "#/session/outboxItem";
import {
  messagesKey,
  myTasksRoot,
  taskIncidentKey,
  taskKey,
  taskRouteKey,
  taskWaybillKey,
} from "../keys";
import type { Line } from "../request/line";
import { forgetUploads } from "../request/putFile";
import { queryClient } from "../request/queryClient";
import { refresh } from "../request/refresh";
import { showPerformerStep } from "../taskCache";
import { HOLDS } from "./done";
import { DECISIONS, notesOn, type Outcome, outcomeOf } from "./outcomes";
import { photosToFollow, sendItem } from "./senders";

/** How a try went. It is "sent" without an answer when an earlier try turns out to have done it. */
export type Attempt = { outcome: Outcome; answer?: unknown; error?: unknown };

export async function attempt(item: OutboxItem, line: Line): Promise<Attempt> {
  try {
    return { outcome: "sent", answer: await sendItem(item, line) };
  } catch (error) {
    const outcome = outcomeOf(error, item);
    try {
      return { outcome: await whatHolds(item, outcome, line), error };
    } catch (unknown) {
      // The server couldn't be asked: a waiting user is shown the refusal, the outbox asks again.
      return line.isLive
        ? { outcome, error }
        : { outcome: outcomeOf(unknown, item), error: unknown };
    }
  }
}

/** Asks the server whether the item was done, or its task lost, in spite of the failure. */
async function whatHolds(item: OutboxItem, outcome: Outcome, line: Line): Promise<Outcome> {
  const { mayBe } = DECISIONS[outcome];
  for (const other of mayBe?.[line.isLive ? "live" : "later"] ?? []) {
    if (await HOLDS[other](asItIs(item), line)) return other;
  }
  return outcome;
}

/** The item as it is now: the attempt has added the keys of its uploaded photos. */
const asItIs = (item: OutboxItem): OutboxItem =>
  useOutbox.getState().items.find(({ id }) => id === item.id) ?? item;

/** On a full phone nothing can wait in the outbox, so "no network" becomes "no room". */
export const onFullPhone = (error: unknown): unknown =>
  error instanceof NetworkError ? new NoRoomError() : error;

/**
 * Runs something with an item that nobody else is sending. Gives undefined when the item is gone or
 * is being sent already, maybe by another window of the browser.
 */
export const withItem = <Result>(
  id: string,
  run: (item: OutboxItem) => Promise<Result>,
): Promise<Result | undefined> =>
  otherWindows.runAlone(id, async () => {
    const item = useOutbox.getState().begin(id);
    return item && run(item);
  });

/**
 * Removes the item or lets it wait, as `DECISIONS` says for the outcome, and updates what the
 * screens show.
 */
export function settle(item: OutboxItem, { outcome, error }: Attempt): void {
  const { patch, remove } = useOutbox.getState();
  const decision = DECISIONS[outcome];
  const photos = outcome === "sent" ? photosToFollow(item) : undefined;
  const step = outcome === "sent" ? stepOf(item) : undefined;
  if (outcome === "lost") forgetLostProgress(item.taskId);
  if (step) showPerformerStep(queryClient, item.taskId, step, item.clientRecordedAt);
  if (decision.uploadAgain || (decision.item === "removed" && !photos)) {
    forgetUploads(mediaCopiesOf(item));
  }
  if (photos) {
    remove(item.id, photos);
  } else if (decision.item === "removed") {
    discardOutboxItem(item);
  } else {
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

/** Marks everything cached about a task as outdated, because the task has changed. */
export const refreshTask = (taskId: string): void =>
  refresh(queryClient, [
    taskRouteKey(taskId),
    taskWaybillKey(taskId),
    taskIncidentKey(taskId),
    myTasksRoot,
    taskKey(taskId),
    messagesKey(taskId),
  ]);

import {
  isDamageProof,
  isSelfieDue,
  isStart,
  type OutboxItem,
  type OutboxKind,
} from "./outboxItem";

/* What happens in a task reaches the server in the order in which it happened. */

const ARRIVALS: readonly OutboxKind[] = ["task.arrive", "task.route.arrive", "task.cargo"];
const AFTER_ARRIVALS: readonly OutboxKind[] = ["task.route.arrive", "task.cargo", "task.complete"];

/** What has to reach the server before this item may go. */
export function heldBy(item: OutboxItem, items: readonly OutboxItem[]): OutboxItem[] {
  if (item.kind === "task.review") return items.filter(isConfirmationOf(item.taskId));
  if (!AFTER_ARRIVALS.includes(item.kind)) return [];
  const place = items.findIndex(({ id }) => id === item.id);
  return items.filter((other, at) => {
    if (other.taskId !== item.taskId || at === place) return false;
    // The start goes before all else that happened, also when it had to be repeated later.
    if (isStart(item) !== isStart(other)) return isStart(other);
    if (isDamageProof(other)) return item.kind === "task.complete";
    const age = other.createdAt - item.createdAt || at - place;
    return ARRIVALS.includes(other.kind) && age < 0;
  });
}

/** The server refuses a rating of work that the customer hasn't confirmed yet. */
const isConfirmationOf =
  (taskId: string) =>
  (item: OutboxItem): boolean =>
    item.kind === "task.confirm" && item.taskId === taskId;

/** Whether a report has to wait: the server refuses one that comes before these records. */
export const mustReportWait = (items: readonly OutboxItem[], taskId: string): boolean =>
  items.some(
    (item) =>
      item.taskId === taskId &&
      item.state !== "conflicted" &&
      (ARRIVALS.includes(item.kind) || isDamageProof(item)),
  );

/** Whether an item waits for its user: it was refused, or one that has to go before it. */
export const needsUser = (item: OutboxItem, items: readonly OutboxItem[]): boolean =>
  item.state === "conflicted" || heldBy(item, items).some(({ state }) => state === "conflicted");

/** The server takes it only after a selfie, and none has been made. */
export const awaitsSelfie = (item: OutboxItem, items: readonly OutboxItem[]): boolean =>
  isSelfieDue(item) &&
  !items.some(
    ({ kind, taskId, state }) =>
      kind === "task.selfie" && taskId === item.taskId && state !== "conflicted",
  );

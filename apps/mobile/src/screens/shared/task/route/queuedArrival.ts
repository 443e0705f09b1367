import type { OutboxItem } from "#/session/outbox";
import { isStart } from "#/session/outboxItem";

/** The arrival at a point while the outbox has it: still to be sent, or refused by the server. */
export const queuedArrival = (
  items: readonly OutboxItem[],
  taskId: string,
  seq: number,
): Arrival | undefined => arrivalsIn(items, taskId).find(({ payload }) => payload.seq === seq);

/** The arrival that was to start the task, if the server has refused it. */
export const refusedStart = (items: readonly OutboxItem[], taskId: string): Arrival | undefined =>
  arrivalsIn(items, taskId).find((item) => isStart(item) && item.state === "conflicted");

type Arrival = OutboxItem<"task.route.arrive">;

const arrivalsIn = (items: readonly OutboxItem[], taskId: string): Arrival[] =>
  items
    .filter((item) => item.kind === "task.route.arrive")
    .filter((item) => item.taskId === taskId);

import type { OutboxItem } from "#/session/outbox";

/** The arrival at a point while the outbox has it: still to be sent, or refused by the server. */
export const queuedArrival = (
  items: readonly OutboxItem[],
  taskId: string,
  seq: number,
): OutboxItem | undefined =>
  items.find(
    (item) =>
      item.kind === "task.route.arrive" && item.taskId === taskId && item.payload.seq === seq,
  );

import type { OutboxItem } from "#/session/outbox";

/** The arrival at a point while it waits to be sent, or for the user to settle what was refused. */
export const queuedArrival = (
  items: readonly OutboxItem[],
  taskId: string,
  seq: number,
): OutboxItem | undefined =>
  items.find(
    (item) =>
      item.kind === "task.route.arrive" && item.taskId === taskId && item.payload.seq === seq,
  );

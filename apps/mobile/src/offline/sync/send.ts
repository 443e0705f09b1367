import type { Line } from "../../api/line";
import type { OutboxAction, OutboxItem, OutboxKind } from "../../session/outbox";
import { chatSenders } from "./sendChat";
import { routeSenders } from "./sendRoute";
import { taskSenders } from "./sendTask";

/** The requests that an item of each kind leads to. They fail when one of them does. */
export type Senders = {
  [K in OutboxKind]: (item: OutboxItem<K>, line: Line) => Promise<unknown>;
};

const SENDERS: Senders = {
  ...taskSenders,
  ...routeSenders,
  ...chatSenders,
  unknown: ({ payload }) => Promise.reject(new Error(`Unknown kind: ${payload.kind}`)),
};

export function sendItem<K extends OutboxKind>(item: OutboxItem<K>, line: Line): Promise<unknown> {
  const send: Senders[K] = SENDERS[item.kind];
  return send(item, line);
}

/** A record counts at once, so it goes ahead of its photos, which then wait as an item of their own. */
export function photosToFollow(item: OutboxItem): OutboxAction | undefined {
  const { taskId, clientRecordedAt } = item;
  if (item.kind !== "task.cargo" && item.kind !== "task.incident") return undefined;
  if (item.payload.pendingPhotoUris.length === 0) return undefined;
  return item.kind === "task.cargo"
    ? { kind: "task.cargo.photos", taskId, clientRecordedAt, payload: item.payload }
    : { kind: "task.incident.photos", taskId, clientRecordedAt, payload: item.payload };
}

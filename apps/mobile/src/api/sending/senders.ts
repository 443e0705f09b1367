import type { PhotoFinalizeResponse, SendTextMessageResponse } from "@quorvel/contract/chat";
import type { ReviewTaskResponse } from "@quorvel/contract/reviews";
import type {
  CompleteTaskResponse,
  ConfirmTaskResponse,
  StartTaskResponse,
} from "@quorvel/contract/task-progress";
import type { OutboxAction, OutboxItem, OutboxKind } from "#/session/outbox";
import type { Line } from "../request/line";
import { chatSenders } from "./sendChat";
import { routeSenders } from "./sendRoute";
import { taskSenders } from "./sendTask";

/** What the server says to the kinds that a tap sends at once. */
export type Answers = {
  "task.arrive": StartTaskResponse;
  "task.complete": CompleteTaskResponse;
  "task.confirm": ConfirmTaskResponse;
  "task.review": ReviewTaskResponse;
  "chat.text": SendTextMessageResponse;
  "chat.photo": PhotoFinalizeResponse;
  "chat.voice": PhotoFinalizeResponse;
};
type AnswerTo<K extends OutboxKind> = K extends keyof Answers ? Answers[K] : unknown;

/**
 * The requests that each kind of action leads to, whether it was done just now or has waited in the
 * outbox. They fail when one of them does.
 */
export type Senders = {
  [K in OutboxKind]: (item: OutboxItem<K>, line: Line) => Promise<AnswerTo<K>>;
};

const SENDERS: Senders = {
  ...taskSenders,
  ...routeSenders,
  ...chatSenders,
  unknown: ({ payload }) => Promise.reject(new Error(`Unknown kind: ${payload.kind}`)),
};

export function sendItem<K extends OutboxKind>(
  item: OutboxItem<K>,
  line: Line,
): Promise<AnswerTo<K>> {
  const send: Senders[K] = SENDERS[item.kind];
  return send(item, line);
}

/**
 * A cargo record or an incident is reported before its photos are uploaded: they follow as an item
 * of their own.
 */
export function photosToFollow(item: OutboxItem): OutboxAction | undefined {
  const { taskId, clientRecordedAt } = item;
  if (item.kind !== "task.cargo" && item.kind !== "task.incident") return undefined;
  if (item.payload.pendingPhotoUris.length === 0) return undefined;
  return item.kind === "task.cargo"
    ? { kind: "task.cargo.photos", taskId, clientRecordedAt, payload: item.payload }
    : { kind: "task.incident.photos", taskId, clientRecordedAt, payload: item.payload };
}

import { type Message, MessageSchema } from "@quorvel/contract/chat";
import { mapPoint } from "@quorvel/contract/common";
import type { Frame } from "./liveSocket";

/** What the server tells about one task while somebody looks at it. */
export type TaskEvent =
  /** The channel is open, for the first time or again; news may have been missed meanwhile. */
  | { type: "connected" }
  | { type: "message" | "message_updated"; message: Message }
  /** The other party read these messages. */
  | { type: "message_read"; messageIds: string[] }
  | { type: "task_status_changed" }
  | ({ type: "performer_location" } & PerformerPosition)
  /** The channel is closed for good. */
  | { type: "task_terminated" };

export type PerformerPosition = {
  lat: number;
  lng: number;
  accuracyM: number | null;
  /** When the position was taken; empty when the server doesn't say. */
  updatedAt: string;
};

/** Null for frames that are of another type or malformed. */
export function readTaskEvent(frame: Frame): TaskEvent | null {
  switch (frame.type) {
    case "connected":
    case "task_status_changed":
      return { type: frame.type };
    case "message":
    case "message_updated": {
      const message = MessageSchema.safeParse(frame.message).data;
      return message ? { type: frame.type, message } : null;
    }
    case "message_read": {
      const ids: unknown[] = Array.isArray(frame.messageIds) ? frame.messageIds : [];
      return { type: "message_read", messageIds: ids.filter((id) => typeof id === "string") };
    }
    case "performer_location": {
      const point = mapPoint().safeParse(frame).data;
      if (!point) return null;
      const { accuracyM, updatedAt } = frame;
      return {
        type: "performer_location",
        ...point,
        accuracyM: typeof accuracyM === "number" ? accuracyM : null,
        updatedAt: typeof updatedAt === "string" ? updatedAt : "",
      };
    }
    default:
      return null;
  }
}

import {
  type NotificationPriority,
  NotificationPrioritySchema,
} from "@quorvel/contract/notifications";
import { isRecord } from "#/base/isRecord";
import { Listeners } from "#/base/listeners";
import { type Frame, LiveSocket, type TokenSource } from "./liveSocket";

/** A notification on the live channel. Texts that the server left out are empty. */
export type UserEvent = {
  notificationId: string;
  eventCode: string;
  priority?: NotificationPriority;
  title: string;
  body: string;
  /** The ids that the event is about: `taskId`, `payoutId`, `ticketId` and others. */
  payload: Record<string, unknown>;
};

/** The live channel of the signed-in user. */
export class UserEventsWs {
  private readonly events = new Listeners<UserEvent>("user-events-ws");
  private readonly reconnections = new Listeners("user-events-ws");
  private readonly socket: LiveSocket;
  private userId: string | null = null;
  /** True after the first connection or failure: the next connection follows a gap. */
  private mayHaveMissed = false;

  constructor(tokens: TokenSource) {
    this.socket = new LiveSocket({
      name: "user-events-ws",
      channel: "user",
      tokens,
      reactions: { silent: "reconnect" },
      onFrame: (frame) => this.receive(frame),
      onEnding: (ending) => {
        if (ending === "lost") this.mayHaveMissed = true;
      },
    });
  }

  start(userId: string): void {
    if (userId === this.userId) return;
    this.userId = userId;
    this.socket.start(userId);
  }

  stop(): void {
    this.userId = null;
    this.socket.stop();
  }

  reconnectNow = (): void => this.socket.reconnectNow();
  onEvent = this.events.add;
  /** Called on a connection that follows a gap, in which events may have been missed. */
  onReconnect = this.reconnections.add;

  private receive(frame: Frame): void {
    if (frame.type === "connected") {
      if (this.mayHaveMissed) this.reconnections.tell();
      this.mayHaveMissed = true;
    } else if (frame.type === "event") {
      const event = readUserEvent(frame.event);
      if (event) this.events.tell(event);
    }
  }
}

function readUserEvent(value: unknown): UserEvent | null {
  if (!isRecord(value) || value.kind !== "notification") return null;
  const text = (field: string) => {
    const found = value[field];
    return typeof found === "string" ? found : "";
  };
  return {
    notificationId: text("notificationId"),
    eventCode: text("eventCode"),
    priority: NotificationPrioritySchema.safeParse(value.priority).data,
    title: text("title"),
    body: text("body"),
    payload: isRecord(value.payload) ? value.payload : {},
  };
}

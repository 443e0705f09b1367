import type { EventCode, NotificationPriority } from "@quorvel/contract";
import { notify } from "../live/notify";
import type { World } from "../world";

/** Notifications for a person. */
export type NotificationCalls = {
  /** Raises a notification: it is listed, and sent over the socket and as a push. */
  sendEvent(event: {
    phone: string;
    eventCode: string;
    title?: string;
    body?: string;
    priority?: NotificationPriority;
    category?: string;
    /** The ids that the event is about: `taskId`, `payoutId`, `ticketId` … */
    context?: Record<string, unknown>;
  }): { notificationId: string };
  /** Sends a push alone, to every device of a person or to one token. */
  sendPush(push: {
    phone?: string;
    token?: string;
    type?: "message" | "opened";
    data: Record<string, string>;
  }): { delivered: number };
};

export const notificationCalls = (world: World): NotificationCalls => ({
  sendEvent: ({ phone, eventCode, ...event }) => ({
    notificationId: notify(world, world.people.known(phone), {
      title: "Новое событие",
      body: eventCode,
      ...event,
      // Tests also send codes that the contract doesn't list, as a newer server would.
      eventCode: eventCode as EventCode,
    }),
  }),
  sendPush({ phone, token, type = "message", data }) {
    const devices = phone === undefined ? [] : world.people.known(phone).pushTokens.values();
    const tokens = [...devices].map((each) => each.token);
    if (token !== undefined) tokens.push(token);
    const delivered = tokens.map((each) => world.push.send(each, type, data));
    return { delivered: delivered.reduce((sum, count) => sum + count, 0) };
  },
});

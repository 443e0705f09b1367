import { randomUUID } from "node:crypto";
import type { EventCode, Notification } from "@quorvel/contract";
import { now, type Person } from "../people/person";
import type { World } from "../world";

export type News = { eventCode: EventCode } & Pick<Notification, "title" | "body"> &
  Partial<Pick<Notification, "category" | "priority" | "context">>;

/** Tells the running application that something has changed, without a notification. */
export function signal(world: World, person: Person, eventCode: EventCode, payload: object) {
  world.userSockets.send(person.me.id, {
    type: "event",
    event: { kind: "notification", notificationId: randomUUID(), eventCode, payload },
  });
}

/** Lists a notification, and sends it by socket and by push. The application shows it once. */
export function notify(world: World, person: Person, news: News): string {
  const notification: Notification = {
    id: randomUUID(),
    category: "task",
    priority: "normal",
    context: {},
    createdAt: now(),
    readAt: null,
    ...news,
  };
  const { id, eventCode, priority, title, body, context } = notification;
  person.notifications.unshift(notification);
  world.userSockets.send(person.me.id, {
    type: "event",
    event: {
      kind: "notification",
      notificationId: id,
      eventCode,
      priority,
      title,
      body,
      payload: context,
    },
  });
  const texts = Object.entries(context).filter(([, value]) => typeof value === "string");
  for (const { token } of person.pushTokens.values()) {
    world.push.send(token, "message", {
      ...(Object.fromEntries(texts) as Record<string, string>),
      notificationId: id,
      eventCode,
      title,
      body,
    });
  }
  return id;
}

import {
  DeletePushTokenRequestSchema,
  DeletePushTokenResponseSchema,
  type Notification,
  NotificationsListQuerySchema,
  NotificationsListResponseSchema,
  NotificationsReadAllResponseSchema,
  NotificationsUnreadCountResponseSchema,
  RegisterPushTokenRequestSchema,
  RegisterPushTokenResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { notFound } from "../http/refusal";
import { now } from "../people/person";

const unread = (notification: Notification) => notification.readAt === null;

export const notificationRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/notifications",
    query: NotificationsListQuerySchema,
    answer: NotificationsListResponseSchema,
  }).handle(({ person, query: { category, ...where } }) => {
    const items = person.notifications.filter((each) => !category || each.category === category);
    return page(items, where, (each) => each.id);
  }),
  endpoint({
    method: "GET",
    path: "/users/me/notifications/unread-count",
    answer: NotificationsUnreadCountResponseSchema,
  }).handle(({ person }) => ({ count: person.notifications.filter(unread).length })),
  endpoint({
    method: "POST",
    path: "/users/me/notifications/:id/read",
  }).handle(({ person, params }) => {
    const notification = person.notifications.find((each) => each.id === params.id);
    if (!notification) throw notFound();
    notification.readAt ??= now();
    return {};
  }),
  endpoint({
    method: "POST",
    path: "/users/me/notifications/read-all",
    answer: NotificationsReadAllResponseSchema,
  }).handle(({ person }) => {
    const changing = person.notifications.filter(unread);
    for (const notification of changing) notification.readAt = now();
    return { updated: changing.length };
  }),
  endpoint({
    method: "POST",
    path: "/users/me/push-token",
    body: RegisterPushTokenRequestSchema,
    answer: RegisterPushTokenResponseSchema,
  }).handle(({ person, body }) => {
    person.pushTokens.set(body.deviceId, body);
    return { ok: true };
  }),
  endpoint({
    method: "DELETE",
    path: "/users/me/push-token",
    body: DeletePushTokenRequestSchema,
    answer: DeletePushTokenResponseSchema,
  }).handle(({ person, body }) => ({ ok: person.pushTokens.delete(body.deviceId) })),
];

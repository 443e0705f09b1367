/*
 * Defines what a client and the server exchange about notifications: a filtered, paged list, the
 * unread count, marking as read, and the registration of devices for push. Paging runs through a
 * cursor that an answer hands out and the next query sends back. A push token is registered under
 * a device id, and the same id alone is enough to delete it.
 */
import { z } from "zod";
import { count, dateTime, numberFromText, text, uuid } from "./common";

/** Notifications of a user, and the push tokens of their devices. */

export const NotificationCategorySchema = z.enum([
  "money",
  "task",
  "dispute",
  "chat",
  "verification",
  "account",
  "review",
  "credit",
  "support",
  "announcement",
]);
export type NotificationCategory = z.infer<typeof NotificationCategorySchema>;

export const NotificationPrioritySchema = z.enum(["high", "normal", "low"]);
export type NotificationPriority = z.infer<typeof NotificationPrioritySchema>;

export const NotificationSchema = z.object({
  /** Push and the user-events socket carry the same id. */
  id: uuid(),
  eventCode: z.string(),
  /** A `NotificationCategory`; installed versions show one that they don't know without its name. */
  category: z.string(),
  priority: NotificationPrioritySchema,
  title: z.string(),
  body: z.string(),
  /** What the event's link needs: `taskId`, `payoutId`, `ticketId` and others. */
  context: z.record(z.string(), z.unknown()),
  createdAt: dateTime(),
  readAt: dateTime().nullable(),
});
export type Notification = z.infer<typeof NotificationSchema>;

/**
 * The filter takes only known categories, although a listed notification may carry any text as its
 * category. A query without a limit gets 20, and the number must lie between 1 and 50.
 */
export const NotificationsListQuerySchema = z.object({
  cursor: text({ max: 120 }).optional(),
  category: NotificationCategorySchema.optional(),
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
});
export type NotificationsListQuery = z.infer<typeof NotificationsListQuerySchema>;

/**
 * The nextCursor key must be present even when it is null. Its length is not checked here, but the
 * query takes at most 120 characters, so a cursor has to stay within that to be usable.
 */
export const NotificationsListResponseSchema = z.object({
  items: z.array(NotificationSchema),
  nextCursor: z.string().nullable(),
});
export type NotificationsListResponse = z.infer<typeof NotificationsListResponseSchema>;

export const NotificationsUnreadCountResponseSchema = z.object({
  count: count(),
});
export type NotificationsUnreadCountResponse = z.infer<
  typeof NotificationsUnreadCountResponseSchema
>;

export const NotificationIdParamSchema = z.object({ id: uuid("Некорректный ID уведомления") });
export type NotificationIdParam = z.infer<typeof NotificationIdParamSchema>;

export const NotificationsReadAllResponseSchema = z.object({
  /** How many notifications were unread until now. */
  updated: count(),
});
export type NotificationsReadAllResponse = z.infer<typeof NotificationsReadAllResponseSchema>;

/**
 * Registering and deleting share this rule, so an id that passed one also passes the other.
 */
const deviceId = () => text({ min: 1, max: 128 });

/**
 * A request without a provider parses as "fcm". The inferred type describes the parsed result, so
 * provider is required there although a sender may leave it out.
 */
export const RegisterPushTokenRequestSchema = z.object({
  deviceId: deviceId(),
  token: text({ min: 1, max: 512 }),
  platform: z.enum(["ios", "android"]),
  provider: z.enum(["fcm", "rustore"]).default("fcm"),
});
export type RegisterPushTokenRequest = z.infer<typeof RegisterPushTokenRequestSchema>;

export const RegisterPushTokenResponseSchema = z.object({ ok: z.boolean() });
export type RegisterPushTokenResponse = z.infer<typeof RegisterPushTokenResponseSchema>;

export const DeletePushTokenRequestSchema = z.object({ deviceId: deviceId() });
export type DeletePushTokenRequest = z.infer<typeof DeletePushTokenRequestSchema>;

export const DeletePushTokenResponseSchema = z.object({ ok: z.boolean() });
export type DeletePushTokenResponse = z.infer<typeof DeletePushTokenResponseSchema>;

import { z } from "zod";
import { dateTime, numberFromText, text, uuid } from "./common";

/** Notifications of a user, the device's push token, and the events that staff members receive. */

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
  category: NotificationCategorySchema,
  priority: NotificationPrioritySchema,
  title: z.string(),
  body: z.string(),
  /** What the event's link needs: `taskId`, `payoutId`, `ticketId` and others. */
  context: z.record(z.string(), z.unknown()),
  createdAt: dateTime(),
  readAt: dateTime().nullable(),
});
export type Notification = z.infer<typeof NotificationSchema>;

export const NotificationsListQuerySchema = z.object({
  cursor: text({ max: 120 }).optional(),
  category: NotificationCategorySchema.optional(),
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
});
export type NotificationsListQuery = z.infer<typeof NotificationsListQuerySchema>;

export const NotificationsListResponseSchema = z.object({
  items: z.array(NotificationSchema),
  nextCursor: z.string().nullable(),
});
export type NotificationsListResponse = z.infer<typeof NotificationsListResponseSchema>;

export const NotificationsUnreadCountResponseSchema = z.object({
  count: z.number().int().min(0),
});
export type NotificationsUnreadCountResponse = z.infer<
  typeof NotificationsUnreadCountResponseSchema
>;

export const NotificationIdParamSchema = z.object({ id: uuid("Некорректный ID уведомления") });
export type NotificationIdParam = z.infer<typeof NotificationIdParamSchema>;

export const NotificationsReadAllResponseSchema = z.object({
  /** How many notifications were unread until now. */
  updated: z.number().int().min(0),
});
export type NotificationsReadAllResponse = z.infer<typeof NotificationsReadAllResponseSchema>;

const deviceId = () => text({ min: 1, max: 128 });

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

export const StaffSeveritySchema = z.enum(["info", "warning", "critical"]);
export type StaffSeverity = z.infer<typeof StaffSeveritySchema>;

export const StaffTopicSchema = z.enum([
  "moderation",
  "disputes",
  "support",
  "payments",
  "security",
  "other",
]);
export type StaffTopic = z.infer<typeof StaffTopicSchema>;

export const STAFF_TOPIC_LABELS: Record<StaffTopic, string> = {
  moderation: "Модерация и проверки",
  disputes: "Споры",
  support: "Обращения",
  payments: "Платежи и сверка",
  security: "Безопасность",
  other: "Прочее",
};

export const STAFF_SEVERITY_LABELS: Record<StaffSeverity, string> = {
  info: "Информация",
  warning: "Предупреждение",
  critical: "Критично",
};

/** Which events a staff member receives. */
export const StaffPreferencesSchema = z.strictObject({
  severities: z.array(StaffSeveritySchema).min(1).max(3),
  topics: z.array(StaffTopicSchema).min(1).max(6),
});
export type StaffPreferences = z.infer<typeof StaffPreferencesSchema>;

export const DEFAULT_STAFF_PREFERENCES: StaffPreferences = {
  severities: [...StaffSeveritySchema.options],
  topics: [...StaffTopicSchema.options],
};

export const StaffBindingSchema = z.object({
  linked: z.boolean(),
  preferences: StaffPreferencesSchema.nullable(),
});
export type StaffBinding = z.infer<typeof StaffBindingSchema>;

/** A link code as people type it, "abcd-efgh-ijkl", becomes the bare 12 characters. */
export const StaffLinkCodeRequestSchema = z.strictObject({
  code: z
    .string()
    .overwrite((typed) => typed.trim().toUpperCase().replaceAll("-", ""))
    .regex(/^[A-Z2-7]{12}$/),
});
export type StaffLinkCodeRequest = z.infer<typeof StaffLinkCodeRequestSchema>;

export const StaffLinkCodeResponseSchema = z.object({ code: z.string(), expiresAt: dateTime() });
export type StaffLinkCodeResponse = z.infer<typeof StaffLinkCodeResponseSchema>;

export const StaffFeedItemSchema = z.object({
  title: text({ max: 160 }).optional(),
  description: text({ max: 600 }).optional(),
  id: uuid(),
  topic: StaffTopicSchema,
  severity: StaffSeveritySchema,
  createdAt: dateTime(),
  readAt: dateTime().nullable(),
  /** The event's page in the administration console. */
  adminUrl: z.url(),
});
export type StaffFeedItem = z.infer<typeof StaffFeedItemSchema>;

export const StaffFeedSchema = z.object({
  items: z.array(StaffFeedItemSchema),
  nextCursor: z.string().nullable(),
});
export type StaffFeed = z.infer<typeof StaffFeedSchema>;

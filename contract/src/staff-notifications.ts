/*
 * Defines the staff notification feed, the filter on it by severity and topic, and the link code
 * that binds an account. The severity and topic enums are the base of the rest: labels,
 * preferences, defaults and feed items are built on them, so a new value there reaches each of
 * these.
 */
import { z } from "zod";
import { dateTime, text, uuid } from "./common";

/** The events that staff members receive, and how they bind their account. */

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

/** The administration console's address in each contour. */
export const ADMIN_CONSOLE_ORIGINS = {
  demo: "https://admin-demo.quorvel.example",
  prod: "https://admin.quorvel.example",
};

/** Which events a staff member receives. */
export const StaffPreferencesSchema = z.strictObject({
  severities: z.array(StaffSeveritySchema).min(1).max(3),
  topics: z.array(StaffTopicSchema).min(1).max(6),
});
export type StaffPreferences = z.infer<typeof StaffPreferencesSchema>;

/**
 * Everything is switched on. The spreads copy the enum lists, so changing the defaults can't alter
 * the schemas' own options. Three severities and six topics exactly fill the limits of
 * `StaffPreferencesSchema`; a seventh topic needs a higher `max(6)` there, or these defaults would
 * fail their own schema.
 */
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
/**
 * `overwrite` runs before the pattern and keeps the type a string: " abcd-efgh-ijk2 " becomes
 * "ABCDEFGHIJK2" and passes, while a code with 0, 1, 8 or 9 fails.
 */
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

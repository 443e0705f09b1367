import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import { cursorPage, jsonObject, pageLimit } from "./common";

/** Notifications for the console's staff, apart from those of the application's users. */

export const AdminNotificationSeveritySchema = z.enum(["info", "warning", "critical"]);
export type AdminNotificationSeverity = z.infer<typeof AdminNotificationSeveritySchema>;

/** Whom a notification is for. */
export const AdminNotificationRoleTargetSchema = z.enum(["any", "moderator", "senior", "owner"]);
export type AdminNotificationRoleTarget = z.infer<typeof AdminNotificationRoleTargetSchema>;

export const AdminNotificationSchema = z.object({
  id: uuid(),
  kind: z.string(),
  severity: AdminNotificationSeveritySchema,
  title: z.string(),
  body: z.string().nullable(),
  payload: jsonObject(),
  relatedEntityType: z.string().nullable(),
  relatedEntityId: uuid().nullable(),
  roleTarget: AdminNotificationRoleTargetSchema,
  createdAt: dateTime(),
  archivedAt: dateTime().nullable(),
  readState: z
    .object({
      readAt: dateTime().nullable(),
      resolvedAt: dateTime().nullable(),
      resolvedNote: z.string().nullable(),
    })
    .nullable(),
});
export type AdminNotification = z.infer<typeof AdminNotificationSchema>;

/** Only the text "true" is true; any other is false, not an error. */
const flagText = () => z.string().transform((value) => value === "true");

export const AdminNotificationListRequestSchema = z.object({
  severity: AdminNotificationSeveritySchema.optional(),
  kind: text({ max: 60 }).optional(),
  unreadOnly: flagText().optional(),
  relatedEntityType: text({ max: 40 }).optional(),
  cursor: text({ max: 200 }).optional(),
  limit: pageLimit(200, 50),
  includeArchived: flagText().optional(),
});
export type AdminNotificationListRequest = z.infer<typeof AdminNotificationListRequestSchema>;

export const AdminNotificationListResponseSchema = cursorPage(AdminNotificationSchema);
export type AdminNotificationListResponse = z.infer<typeof AdminNotificationListResponseSchema>;

export const AdminNotificationUnreadCountResponseSchema = z.object({ count: count() });
export type AdminNotificationUnreadCountResponse = z.infer<
  typeof AdminNotificationUnreadCountResponseSchema
>;

export const AdminNotificationIdParamsSchema = z.object({ id: uuid() });
export type AdminNotificationIdParams = z.infer<typeof AdminNotificationIdParamsSchema>;

export const AdminNotificationReadRequestSchema = z.object({});
export type AdminNotificationReadRequest = z.infer<typeof AdminNotificationReadRequestSchema>;

export const AdminNotificationResolveRequestSchema = z.object({
  note: text({ max: 1000 }).optional(),
});
export type AdminNotificationResolveRequest = z.infer<typeof AdminNotificationResolveRequestSchema>;

export const AdminNotificationArchiveRequestSchema = z.object({
  reason: text({ min: 3, max: 1000 }),
});
export type AdminNotificationArchiveRequest = z.infer<typeof AdminNotificationArchiveRequestSchema>;

/** Opens the live stream of notifications. */
export const AdminNotificationStreamTokenResponseSchema = z.object({
  token: text({ min: 1 }),
  expiresInSec: z.number().int().positive(),
});
export type AdminNotificationStreamTokenResponse = z.infer<
  typeof AdminNotificationStreamTokenResponseSchema
>;

import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { anything, pageLimit } from "./common";

/** What the staff did in the console, newest first. */

export const AdminAuditLogQuerySchema = z.object({
  adminId: uuid().optional(),
  action: text({ max: 50 }).optional(),
  targetType: text({ max: 30 }).optional(),
  targetId: uuid().optional(),
  from: dateTime().optional(),
  to: dateTime().optional(),
  limit: pageLimit(100, 50),
  /** Only entries older than this, for the next page. */
  before: dateTime().optional(),
});
export type AdminAuditLogQuery = z.infer<typeof AdminAuditLogQuerySchema>;

export const AdminAuditLogItemSchema = z.object({
  id: uuid(),
  adminId: uuid(),
  action: z.string(),
  targetType: z.string(),
  targetId: uuid(),
  details: anything(),
  ipAddress: z.string().nullable(),
  createdAt: z.string(),
});
export type AdminAuditLogItem = z.infer<typeof AdminAuditLogItemSchema>;

export const AdminAuditLogResponseSchema = z.object({
  items: z.array(AdminAuditLogItemSchema),
  hasMore: z.boolean(),
});
export type AdminAuditLogResponse = z.infer<typeof AdminAuditLogResponseSchema>;

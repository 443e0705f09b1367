import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import { cursorPage } from "./common";

/** What staff do to a user's account: blocking, correcting the name, deleting it on request. */

const reason = () => text({ trim: true, min: 10, max: 500 });

export const AdminUserBlockRequestSchema = z.strictObject({ reason: reason() });
export type AdminUserBlockRequest = z.infer<typeof AdminUserBlockRequestSchema>;

export const AdminUserBlockResponseSchema = z.object({
  userId: uuid(),
  isBlocked: z.boolean(),
  /** False when the user was blocked already. */
  changed: z.boolean(),
  appliedAt: dateTime().nullable(),
});
export type AdminUserBlockResponse = z.infer<typeof AdminUserBlockResponseSchema>;

export const AdminUserBlockHistoryRequestSchema = z.object({ cursor: z.string().optional() });
export type AdminUserBlockHistoryRequest = z.infer<typeof AdminUserBlockHistoryRequestSchema>;

export const AdminUserBlockHistoryItemSchema = z.object({
  createdAt: dateTime(),
  action: z.enum(["user_block", "user_unblock"]),
  adminId: uuid(),
  adminEmail: z.string().nullable(),
  reason: z.string().nullable(),
  ipAddress: z.string().nullable(),
  /** If the user was blocked for chargebacks: which limit these exceeded. */
  context: z
    .object({
      triggeredBy: z.enum(["count", "amount", "both"]),
      countInWindow: z.number().int(),
      sumKopInWindow: z.string(),
      windowDays: z.number().int(),
    })
    .partial()
    .nullable(),
});
export type AdminUserBlockHistoryItem = z.infer<typeof AdminUserBlockHistoryItemSchema>;

export const AdminUserBlockHistoryResponseSchema = cursorPage(AdminUserBlockHistoryItemSchema);
export type AdminUserBlockHistoryResponse = z.infer<typeof AdminUserBlockHistoryResponseSchema>;

const correctedName = () => text({ trim: true, min: 1, max: 100 });

export const AdminCorrectUserNameRequestSchema = z.strictObject({
  firstName: correctedName(),
  lastName: correctedName(),
  reason: reason(),
});
export type AdminCorrectUserNameRequest = z.infer<typeof AdminCorrectUserNameRequestSchema>;

export const AdminCorrectUserNameResponseSchema = z.object({
  userId: uuid(),
  firstName: z.string(),
  lastName: z.string(),
  changed: z.boolean(),
  appliedAt: dateTime().nullable(),
});
export type AdminCorrectUserNameResponse = z.infer<typeof AdminCorrectUserNameResponseSchema>;

export const AdminDeleteAccountRequestSchema = z.strictObject({
  /** Where to find the user's own request for the deletion. */
  requestRef: text({ trim: true, min: 5, max: 200 }),
  reason: reason(),
  identityConfirmed: z.literal(true),
});
export type AdminDeleteAccountRequest = z.infer<typeof AdminDeleteAccountRequestSchema>;

export const AdminDeleteAccountResponseSchema = z.object({
  userId: uuid(),
  deletedAt: dateTime(),
  biometricKeysPurged: count(),
});
export type AdminDeleteAccountResponse = z.infer<typeof AdminDeleteAccountResponseSchema>;

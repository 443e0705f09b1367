import { z } from "zod";
import { dateTime, PHONE_RE, text, uuid } from "../common";

/** Who may use the marketplace during the pilot, and the sign-in codes of its demo. */

export const PilotInvitePhoneSchema = z
  .string()
  .trim()
  .regex(PHONE_RE, "Некорректный номер телефона");
export type PilotInvitePhone = z.infer<typeof PilotInvitePhoneSchema>;

export const CreatePilotInviteRequestSchema = z.object({
  phone: PilotInvitePhoneSchema,
  note: text({ trim: true, max: 200 }).optional(),
});
export type CreatePilotInviteRequest = z.infer<typeof CreatePilotInviteRequestSchema>;

export const PilotInviteSchema = z.object({
  id: uuid(),
  phone: z.string(),
  note: z.string().nullable(),
  createdAt: dateTime(),
  createdByAdminEmail: z.string().nullable(),
  revokedAt: dateTime().nullable(),
  revokedByAdminEmail: z.string().nullable(),
  /** Who registered on the invite. */
  userId: uuid().nullable(),
  registeredAt: dateTime().nullable(),
});
export type PilotInvite = z.infer<typeof PilotInviteSchema>;

export const PilotInviteListResponseSchema = z.object({
  items: z.array(PilotInviteSchema),
  activeCount: z.number().int(),
  inviteOnlyEnabled: z.boolean(),
});
export type PilotInviteListResponse = z.infer<typeof PilotInviteListResponseSchema>;

/** A user who sees only the waitlist in the application. */
export const WaitlistEntrySchema = z.object({
  userId: uuid(),
  phone: z.string(),
  firstName: z.string(),
  lastName: z.string(),
  waitlistedAt: dateTime(),
  /** Whether a push notification can tell the user about the access. */
  hasPushToken: z.boolean(),
});
export type WaitlistEntry = z.infer<typeof WaitlistEntrySchema>;

export const WaitlistResponseSchema = z.object({
  items: z.array(WaitlistEntrySchema),
  total: z.number().int(),
});
export type WaitlistResponse = z.infer<typeof WaitlistResponseSchema>;

export const OpenPilotAccessRequestSchema = z.object({ confirm: z.literal(true) });
export type OpenPilotAccessRequest = z.infer<typeof OpenPilotAccessRequestSchema>;

export const OpenPilotAccessResponseSchema = z.object({
  admitted: z.number().int(),
  queuedPushes: z.number().int(),
});
export type OpenPilotAccessResponse = z.infer<typeof OpenPilotAccessResponseSchema>;

export const AdminDemoOtpEntrySchema = z.object({
  phone: z.string(),
  code: z.string(),
  issuedAt: z.string(),
  expiresAt: z.string(),
  expired: z.boolean(),
});
export type AdminDemoOtpEntry = z.infer<typeof AdminDemoOtpEntrySchema>;

export const AdminDemoOtpListResponseSchema = z.object({
  items: z.array(AdminDemoOtpEntrySchema),
  codeTtlMinutes: z.number().int().min(1),
});
export type AdminDemoOtpListResponse = z.infer<typeof AdminDemoOtpListResponseSchema>;

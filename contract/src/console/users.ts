import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { IdentityVerificationStatusResponseSchema } from "../identity-verification";
import { PerformerSubcategoryAccessRowSchema } from "../subcategory-access";
import { PerformerWorkModeStateSchema } from "../tax-status";
import { cursorPage, pageLimit } from "./common";

/** The search for users, and all that the console shows about one of them. */

const whole = () => z.number().int();

export const ListAdminUsersRequestSchema = z
  .strictObject({
    q: text({ trim: true, min: 3, max: 100, message: { short: "Минимум 3 символа" } }).optional(),
    limit: pageLimit(50, 20),
    cursor: z.string().optional(),
    isBlocked: z
      .enum(["true", "false"])
      .transform((value) => value === "true")
      .optional(),
  })
  .refine(({ q, isBlocked }) => q !== undefined || isBlocked !== undefined, {
    path: ["q"],
    message: "Требуется q или isBlocked",
  });
export type ListAdminUsersRequest = z.infer<typeof ListAdminUsersRequestSchema>;

export const ListAdminUsersItemSchema = z.object({
  id: uuid(),
  firstName: z.string(),
  lastName: z.string(),
  phoneMasked: z.string(),
  riskScore: whole(),
  riskZone: z.string(),
  isBlocked: z.boolean(),
  avatarUrl: z.url().nullable(),
  createdAt: dateTime(),
  blockedAt: dateTime().nullish(),
  blockedReason: z.string().nullish(),
  chargebackTotalAmountKop: whole().nullish(),
});
export type ListAdminUsersItem = z.infer<typeof ListAdminUsersItemSchema>;

export const ListAdminUsersResponseSchema = cursorPage(ListAdminUsersItemSchema);
export type ListAdminUsersResponse = z.infer<typeof ListAdminUsersResponseSchema>;

const performerProfile = z.object({
  workMode: PerformerWorkModeStateSchema.optional(),
  ipStatus: z.string().nullish(),
  ipOgrnip: z.string().nullish(),
  ipRegisteredAt: dateTime().nullish(),
  ipCheckedAt: dateTime().nullish(),
  ipNameMatched: z.boolean().optional(),
  innOwnershipVerified: z.boolean().optional(),
  npdCheckedAt: dateTime().nullish(),
  inn: z.string().nullable(),
  npdStatus: z.string().nullable(),
  npdRegisteredAt: dateTime().nullable(),
  categories: z.array(z.string()),
  selfEmployedStatus: z.string().nullable(),
  /** The performer's id at the bank that makes the payouts. */
  tapiRecipientId: z.string().nullable(),
  totalEarned: z.number(),
  yearEarned: z.number(),
  createdAt: dateTime(),
});

const proAccess = PerformerSubcategoryAccessRowSchema.pick({
  subcategoryId: true,
  phase: true,
  trialsPassed: true,
  grantedAt: true,
  revokedAt: true,
});

const riskScoreEvent = z.object({
  delta: whole(),
  reason: z.string(),
  relatedTaskId: uuid().nullable(),
  relatedDisputeId: uuid().nullable(),
  correlationId: uuid().nullable(),
  createdAt: dateTime(),
});

const device = z.object({
  deviceId: z.string(),
  pushPlatform: z.string().nullable(),
  firstSeenAt: dateTime(),
  lastSeenAt: dateTime(),
  isBlocked: z.boolean(),
});

const identityVerification = IdentityVerificationStatusResponseSchema.shape.verification
  .unwrap()
  .omit({ rejectionReasonText: true });

export const AdminUserDetailResponseSchema = z.object({
  id: uuid(),
  phone: z.string(),
  avatarUrl: z.url().nullable(),
  firstName: z.string(),
  lastName: z.string(),
  customerActive: z.boolean(),
  performerActive: z.boolean(),
  defaultMode: z.string().nullable(),
  isBlocked: z.boolean().nullable(),
  deletedAt: dateTime().nullable(),
  /** The name that is kept after the account is deleted. */
  retainedFirstName: z.string().nullable(),
  retainedLastName: z.string().nullable(),
  ratingAvg: z.string().nullable(),
  ratingCount: whole().nullable(),
  riskScore: whole(),
  riskZone: z.string(),
  riskFrozen: z.boolean(),
  lowRatingFlagged: z.boolean(),
  riskUpdatedAt: dateTime().nullable(),
  completionRate: z.string().nullable(),
  completionTotalAccepted: whole(),
  completionTotalPaidOut: whole(),
  chargebackCountTotal: whole(),
  lastChargebackAt: dateTime().nullable(),
  platformDebtKop: z.number(),
  createdAt: dateTime(),
  identityVerifiedAt: dateTime().nullable(),
  identityResetAvailable: z.boolean().optional(),
  businessProfileResetAvailable: z.boolean().optional(),
  performerProfile: performerProfile.nullable(),
  proAccess: z.array(proAccess),
  riskScoreEvents: z.array(riskScoreEvent),
  devices: z.array(device),
  identityVerifications: z.array(identityVerification),
});
export type AdminUserDetailResponse = z.infer<typeof AdminUserDetailResponseSchema>;

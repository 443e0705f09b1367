import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import { IdentityVerificationStatusSchema } from "../identity-verification";
import { CATEGORY_CODE_RE } from "../shared";
import { cursorPage, pageLimit } from "./common";

/** One queue for two reviews: of performers' access to PRO subcategories, and of identities. */

/** Applied for, on trial, and full access. A revoked access keeps its phase. */
export const VERIFICATION_PHASES = ["declared", "trial", "full"] as const;
const phase = z.enum(VERIFICATION_PHASES);

export const SUBCATEGORY_CODE_REGEX = CATEGORY_CODE_RE;

export const VERIFICATION_QUEUE_KINDS = ["all", "subcategory", "identity"] as const;

export const VerificationQueueKindSchema = z.enum(VERIFICATION_QUEUE_KINDS);
export type VerificationQueueKind = z.infer<typeof VerificationQueueKindSchema>;

export const ListAdminVerificationsRequestSchema = z.strictObject({
  subcategoryId: z
    .string()
    .regex(SUBCATEGORY_CODE_REGEX, "Некорректный код подкатегории")
    .optional(),
  phase: phase.optional(),
  kind: VerificationQueueKindSchema.default("all"),
  limit: pageLimit(50, 20),
  cursor: z.string().optional(),
});
export type ListAdminVerificationsRequest = z.infer<typeof ListAdminVerificationsRequestSchema>;

export const SubcategoryVerificationItemSchema = z.object({
  kind: z.literal("subcategory"),
  id: uuid(),
  performerId: uuid(),
  performerFirstName: z.string(),
  performerLastName: z.string(),
  performerPhoneMasked: z.string(),
  performerAvatarUrl: z.string().nullable(),
  subcategoryId: z.string(),
  phase,
  trialsPassed: count(),
  grantedAt: dateTime(),
  grantedByAdminId: uuid().nullable(),
});
export type SubcategoryVerificationItem = z.infer<typeof SubcategoryVerificationItemSchema>;

export const IdentityVerificationItemSchema = z.object({
  kind: z.literal("identity"),
  id: uuid(),
  userId: uuid(),
  userFirstName: z.string(),
  userLastName: z.string(),
  userPhoneMasked: z.string(),
  userAvatarUrl: z.string().nullable(),
  status: IdentityVerificationStatusSchema,
  submittedAt: dateTime(),
});
export type IdentityVerificationItem = z.infer<typeof IdentityVerificationItemSchema>;

export const VerificationQueueItemSchema = z.discriminatedUnion("kind", [
  SubcategoryVerificationItemSchema,
  IdentityVerificationItemSchema,
]);
export type VerificationQueueItem = z.infer<typeof VerificationQueueItemSchema>;

/** Only for reviews of access. The answer below contains both kinds of review. */
export const ListAdminVerificationsItemSchema = SubcategoryVerificationItemSchema;
export type ListAdminVerificationsItem = z.infer<typeof ListAdminVerificationsItemSchema>;

export const ListAdminVerificationsResponseSchema = cursorPage(VerificationQueueItemSchema);
export type ListAdminVerificationsResponse = z.infer<typeof ListAdminVerificationsResponseSchema>;

// One performer's access to PRO subcategories

const accessRow = z.object({
  id: uuid(),
  subcategoryId: z.string(),
  phase,
  trialsPassed: count(),
  grantedAt: dateTime(),
  revokedAt: dateTime().nullable(),
  revokeReason: z.string().nullable(),
  grantedByAdminId: uuid().nullable(),
  updatedAt: dateTime(),
  declarationForm: z
    .object({
      experienceOverYear: z.boolean(),
      tools: z.array(z.string()),
      description: z.string(),
    })
    .nullable(),
  recentTasks: z.array(
    z.object({
      id: uuid(),
      status: z.string(),
      scheduledDate: z.string(),
      priceTotalKop: z.number(),
      paidOutAt: dateTime().nullable(),
    }),
  ),
});

export const AdminVerificationDetailResponseSchema = z.object({
  performer: z.object({
    id: uuid(),
    firstName: z.string(),
    lastName: z.string(),
    phoneMasked: z.string(),
    performerActive: z.boolean(),
    isBlocked: z.boolean(),
    riskScore: z.number().int(),
    riskZone: z.string(),
    inn: z.string().nullable(),
    npdStatus: z.string().nullable(),
    npdRegisteredAt: dateTime().nullable(),
    selfEmployedStatus: z.string().nullable(),
    /** The performer's id at the bank that makes the payouts. */
    tapiRecipientId: z.string().nullable(),
    categories: z.array(z.string()),
  }),
  accessRows: z.array(accessRow),
});
export type AdminVerificationDetailResponse = z.infer<typeof AdminVerificationDetailResponseSchema>;

export const AdminVerificationGrantRequestSchema = z.strictObject({ phase });
export type AdminVerificationGrantRequest = z.infer<typeof AdminVerificationGrantRequestSchema>;

export const AdminVerificationGrantResponseSchema = z.object({
  performerId: uuid(),
  subcategoryId: z.string(),
  phase,
  changed: z.boolean(),
  applied: z.enum(["inserted", "updated", "noop"]),
  appliedAt: dateTime().nullable(),
});
export type AdminVerificationGrantResponse = z.infer<typeof AdminVerificationGrantResponseSchema>;

export const AdminVerificationRevokeRequestSchema = z.strictObject({
  reason: text({ trim: true, min: 10, max: 500 }),
});
export type AdminVerificationRevokeRequest = z.infer<typeof AdminVerificationRevokeRequestSchema>;

export const AdminVerificationRevokeResponseSchema = z.object({
  performerId: uuid(),
  subcategoryId: z.string(),
  changed: z.boolean(),
  revokedAt: dateTime().nullable(),
});
export type AdminVerificationRevokeResponse = z.infer<typeof AdminVerificationRevokeResponseSchema>;

import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import {
  IdentityVerificationStatusResponseSchema,
  RejectionReasonCodeSchema,
} from "../identity-verification";
import { SelfieCheckKindSchema, SelfieCheckStatusSchema } from "../selfie-check";
import {
  SELFIE_FAILURE_REASON_CODES,
  SELFIE_RETAKE_REASON_CODES,
  type SelfieCheckReasonCode,
  SelfieCheckReasonCodeSchema,
} from "../shared";

/** How staff review identity verifications and selfie checks, in the administration console. */

const submission = IdentityVerificationStatusResponseSchema.shape.verification.unwrap();

export const IdentityVerificationIdParamSchema = z.strictObject({
  id: uuid("Некорректный ID заявки"),
});
export type IdentityVerificationIdParam = z.infer<typeof IdentityVerificationIdParamSchema>;

export const AdminIdentityVerificationDetailResponseSchema = submission.extend({
  userId: uuid(),
  reviewedByAdminId: uuid().nullable(),
  userFirstName: z.string(),
  userLastName: z.string(),
  userPhoneMasked: z.string(),
  userAvatarUrl: z.string().nullable(),
  passportFirstUrl: z.url().nullable(),
  passportSecondUrl: z.url().nullable(),
  selfieWithPassportUrl: z.url().nullable(),
  history: z.array(submission),
});
export type AdminIdentityVerificationDetailResponse = z.infer<
  typeof AdminIdentityVerificationDetailResponseSchema
>;

export const AdminApproveIdentityResponseSchema = z.object({
  id: uuid(),
  status: z.literal("approved"),
  reviewedAt: dateTime(),
});
export type AdminApproveIdentityResponse = z.infer<typeof AdminApproveIdentityResponseSchema>;

export const AdminRejectIdentityRequestSchema = z
  .strictObject({
    reasonCode: RejectionReasonCodeSchema,
    reasonText: text({ trim: true, max: 500 }).optional(),
  })
  .refine((body) => body.reasonCode !== "other" || (body.reasonText ?? "").length >= 10, {
    path: ["reasonText"],
    message: "reasonText обязателен ≥10 символов при reasonCode=other",
  });
export type AdminRejectIdentityRequest = z.infer<typeof AdminRejectIdentityRequestSchema>;

export const AdminRejectIdentityResponseSchema = z.object({
  id: uuid(),
  status: z.literal("rejected"),
  reviewedAt: dateTime(),
  rejectionReasonCode: RejectionReasonCodeSchema,
  rejectionReasonText: z.string().nullable(),
});
export type AdminRejectIdentityResponse = z.infer<typeof AdminRejectIdentityResponseSchema>;

// Selfie checks

export const SelfieCheckVerdictSchema = z.enum(["passed", "retake_required", "failed"]);
export type SelfieCheckVerdict = z.infer<typeof SelfieCheckVerdictSchema>;

export const ExifValidationStatusSchema = z.enum(["auto_pass", "auto_fail", "manual"]);
export type ExifValidationStatus = z.infer<typeof ExifValidationStatusSchema>;

export const AdminSelfieCheckQueueItemSchema = z.object({
  id: uuid(),
  userId: uuid(),
  taskId: uuid().nullable(),
  kind: SelfieCheckKindSchema,
  createdAt: dateTime(),
  performerFirstName: z.string().nullable(),
  performerLastName: z.string().nullable(),
  performerPhoneMasked: z.string(),
  performerAvatarUrl: z.string().nullable(),
});
export type AdminSelfieCheckQueueItem = z.infer<typeof AdminSelfieCheckQueueItemSchema>;

export const AdminSelfieCheckQueueResponseSchema = z.object({
  items: z.array(AdminSelfieCheckQueueItemSchema),
  total: count(),
});
export type AdminSelfieCheckQueueResponse = z.infer<typeof AdminSelfieCheckQueueResponseSchema>;

export const AdminSelfieCheckDetailResponseSchema = AdminSelfieCheckQueueItemSchema.extend({
  status: SelfieCheckStatusSchema,
  reviewedAt: dateTime().nullable(),
  reviewerAdminId: uuid().nullable(),
  failureReason: z.string().nullable(),
  selfiePresignedUrl: z.url().nullable(),
  /** The selfie to compare with. */
  baselinePresignedUrl: z.url().nullable(),
  exifTakenAt: dateTime().nullable(),
  exifGpsLat: z.number().nullable(),
  exifGpsLng: z.number().nullable(),
  exifSoftware: z.string().nullable(),
  exifValidationStatus: ExifValidationStatusSchema.nullable(),
  taskGpsLat: z.number().nullable(),
  taskGpsLng: z.number().nullable(),
});
export type AdminSelfieCheckDetailResponse = z.infer<typeof AdminSelfieCheckDetailResponseSchema>;

const REASONS_OF_VERDICT: Record<SelfieCheckVerdict, readonly SelfieCheckReasonCode[] | "any"> = {
  passed: "any",
  retake_required: SELFIE_RETAKE_REASON_CODES,
  failed: SELFIE_FAILURE_REASON_CODES,
};

export const AdminSelfieCheckDecisionRequestSchema = z
  .strictObject({
    verdict: SelfieCheckVerdictSchema,
    reasonCode: SelfieCheckReasonCodeSchema.optional(),
    failureReason: text({ min: 10, max: 200 }).optional(),
  })
  .refine(
    ({ verdict, failureReason }) =>
      verdict === "passed" || (failureReason ?? "").trim().length >= 10,
    { path: ["failureReason"], message: "failure_reason_required" },
  )
  .refine(({ verdict, reasonCode }) => verdict === "passed" || reasonCode !== undefined, {
    path: ["reasonCode"],
    message: "reason_code_required",
  })
  .refine(
    ({ verdict, reasonCode }) => {
      const reasons = REASONS_OF_VERDICT[verdict];
      return reasonCode === undefined || reasons === "any" || reasons.includes(reasonCode);
    },
    { path: ["reasonCode"], message: "reason_code_does_not_match_verdict" },
  );
export type AdminSelfieCheckDecisionRequest = z.infer<typeof AdminSelfieCheckDecisionRequestSchema>;

export const AdminSelfieCheckDecisionResponseSchema = z.object({
  id: uuid(),
  status: SelfieCheckVerdictSchema,
  reviewedAt: dateTime(),
  /** The check opened for the retake. */
  retakeCheckId: uuid().nullish(),
});
export type AdminSelfieCheckDecisionResponse = z.infer<
  typeof AdminSelfieCheckDecisionResponseSchema
>;

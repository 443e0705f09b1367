import { z } from "zod";
import { calendarDate, count, dateTime, text } from "./common";

/** Lists and small records that several modules use. */

export const TaskStatusSchema = z.enum([
  "draft",
  "published",
  "accepted",
  "in_progress",
  "pending_review",
  "confirming",
  "completed",
  "disputed",
  "paid_out",
  "refunded",
  "cancelled_by_customer",
  "expired",
  "cancelled_by_performer",
  "resolved_for_performer",
  "resolved_partial",
  "resolved_for_customer",
]);
export type TaskStatus = z.infer<typeof TaskStatusSchema>;

/** On whose behalf a customer orders. */
export const CustomerPartyKindSchema = z.enum(["individual", "ip", "org"]);
export type CustomerPartyKind = z.infer<typeof CustomerPartyKindSchema>;

export const PerformerTaxKindSchema = z.enum(["npd", "ip_other"]);
export type PerformerTaxKind = z.infer<typeof PerformerTaxKindSchema>;

/** What a customer sees of a performer who works as an individual entrepreneur. */
export const PerformerIpDisclosureSchema = z.object({
  fullName: text({ trim: true, min: 1 }),
  ogrnip: z.string().regex(/^\d{15}$/),
});
export type PerformerIpDisclosure = z.infer<typeof PerformerIpDisclosureSchema>;

/** The VAT rate in percent; "none": the carrier charges no VAT. `options` lists "none" last. */
export const CargoVatRateSchema = z.enum(["none", "5", "7", "22"]);
export type CargoVatRate = z.infer<typeof CargoVatRateSchema>;

/** How long before the task's start a performer gave it up. */
export const CancellationTypeSchema = z.enum(["early", "medium", "late", "no_show"]);
export type CancellationType = z.infer<typeof CancellationTypeSchema>;

export const DisputeResolutionSchema = z.enum([
  "resolved_for_performer",
  "resolved_partial",
  "resolved_for_customer",
]);
export type DisputeResolution = z.infer<typeof DisputeResolutionSchema>;

/** A share of the payout in percent, when neither side takes all of it. */
export const partialShare = () => z.number().int().min(1).max(99);

/** The performer's offer to settle a dispute for a share. */
export const PartialOfferSchema = z.object({
  share: partialShare(),
  offeredAt: dateTime(),
  deadline: dateTime(),
  rejectedAt: dateTime().nullable(),
});
export type PartialOffer = z.infer<typeof PartialOfferSchema>;

export const PerformerComplaintReasonCodeSchema = z.enum([
  "wrong_person",
  "intoxicated",
  "unsafe_or_damaging",
  "other",
]);
export type PerformerComplaintReasonCode = z.infer<typeof PerformerComplaintReasonCodeSchema>;

/** Why a performer is asked to take the selfie again. */
export const SELFIE_RETAKE_REASON_CODES = [
  "face_covered",
  "poor_lighting",
  "face_unclear",
  "face_cropped",
] as const;
/** Why a reviewer fails a selfie check. */
export const SELFIE_FAILURE_REASON_CODES = [
  "different_person",
  "photo_of_photo",
  "no_face",
] as const;
/** Reasons that the server sets by itself. */
export const SELFIE_SYSTEM_FAILURE_REASON_CODES = [
  "submit_deadline_missed",
  "submit_refused",
] as const;
export const SELFIE_CHECK_REASON_CODES = [
  ...SELFIE_RETAKE_REASON_CODES,
  ...SELFIE_FAILURE_REASON_CODES,
  ...SELFIE_SYSTEM_FAILURE_REASON_CODES,
] as const;
export const SelfieCheckReasonCodeSchema = z.enum(SELFIE_CHECK_REASON_CODES);
export type SelfieCheckReasonCode = z.infer<typeof SelfieCheckReasonCodeSchema>;

export const PerformerDocumentKindSchema = z.enum([
  "driver_license",
  "vehicle_registration",
  "vehicle_photo",
  "osago",
  "kmu_operator_cert",
]);
export type PerformerDocumentKind = z.infer<typeof PerformerDocumentKindSchema>;

/** A day that exists and is not after today's UTC date. */
const pastDate = () =>
  calendarDate().refine((day) => day <= new Date().toISOString().slice(0, 10), "date_in_future");

export const PassportDataSchema = z.strictObject({
  lastName: text({ trim: true, min: 1, max: 100 }),
  firstName: text({ trim: true, min: 1, max: 100 }),
  middleName: text({ trim: true, max: 100 }).optional(),
  birthDate: pastDate(),
  series: z.string().regex(/^\d{4}$/, "invalid_passport_series"),
  number: z.string().regex(/^\d{6}$/, "invalid_passport_number"),
  issuedDate: pastDate(),
});
export type PassportData = z.infer<typeof PassportDataSchema>;

export const PhotoMimeTypeSchema = z.enum(["image/jpeg", "image/png", "image/webp"]);
export type PhotoMimeType = z.infer<typeof PhotoMimeTypeSchema>;

export const VoiceMimeTypeSchema = z.enum([
  "audio/ogg;codecs=opus",
  "audio/webm;codecs=opus",
  "audio/mp4",
]);
export type VoiceMimeType = z.infer<typeof VoiceMimeTypeSchema>;

/** Headers that the upload has to carry. */
export const UploadHeadersSchema = z.record(z.string(), z.string()).optional();
export type UploadHeaders = z.infer<typeof UploadHeadersSchema>;

/** Where to upload a file before `expiresAt`, and the storage key that then identifies it. */
export const presignedUpload = <Key extends z.ZodType<string>>(s3Key: Key) =>
  z.object({
    uploadUrl: z.url(),
    uploadHeaders: UploadHeadersSchema,
    s3Key,
    expiresAt: dateTime(),
  });

/** A category code and how many tasks it counts. */
export const PerformerStatsCategorySchema = z.object({
  category: z.string(),
  count: count(),
});
export type PerformerStatsCategory = z.infer<typeof PerformerStatsCategorySchema>;

/** The code of a category or a subcategory. */
export const CATEGORY_CODE_RE = /^[A-Z][A-Z0-9_]{1,39}$/;
export const CategoryCodeSchema = z
  .string()
  .regex(
    CATEGORY_CODE_RE,
    "code должен начинаться с заглавной буквы и содержать только A-Z, 0-9, _",
  );
export type CategoryCode = z.infer<typeof CategoryCodeSchema>;

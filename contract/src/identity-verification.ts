/*
 * Defines the check of a person's passport, from the consent text to the outcome of the review.
 * Each photo is announced by kind and file type, gets a presigned upload, and hands its key to the
 * submission, which also names the accepted version of the consent. The submission's answer is the
 * base that the status response extends with the review's result. The constant lists feed both the
 * schemas and the types, so they are the place to add a value.
 */
import { z } from "zod";
import { dateTime, text, uuid } from "./common";
import { PhotoMimeTypeSchema, presignedUpload } from "./shared";

/**
 * `as const` keeps the literal values, from which the enum and its type are built. A code added
 * here without a label below stops the build.
 */
export const REJECTION_REASON_CODES = [
  "blurry_passport",
  "unreadable_mrz",
  "expired_doc",
  "face_mismatch",
  "selfie_no_face",
  "selfie_no_passport_in_frame",
  "wrong_document",
  "suspected_forgery",
  "other",
] as const;
export const RejectionReasonCodeSchema = z.enum(REJECTION_REASON_CODES);
export type RejectionReasonCode = z.infer<typeof RejectionReasonCodeSchema>;

export const REJECTION_REASON_LABELS: Record<RejectionReasonCode, string> = {
  blurry_passport: "Фото паспорта размыто",
  unreadable_mrz: "Машиночитаемая зона нечитаема",
  expired_doc: "Документ просрочен",
  face_mismatch: "Лицо на селфи не совпадает с паспортом",
  selfie_no_face: "На селфи не видно лица",
  selfie_no_passport_in_frame: "На селфи нет паспорта в кадре",
  wrong_document: "Загружен не тот документ",
  suspected_forgery: "Подозрение в подделке документа",
  other: "Иные причины",
};

export const IDENTITY_VERIFICATION_STATUSES = [
  "pending",
  "under_review",
  "approved",
  "rejected",
  "re_verification_required",
] as const;
export const IdentityVerificationStatusSchema = z.enum(IDENTITY_VERIFICATION_STATUSES);
export type IdentityVerificationStatus = z.infer<typeof IdentityVerificationStatusSchema>;

/** The passport's main spread, its registration page, and a selfie with and without it. */
export const IDENTITY_PHOTO_KINDS = [
  "passport_first",
  "passport_second",
  "selfie_with_passport",
  "clean_selfie",
] as const;
export const IdentityPhotoKindSchema = z.enum(IDENTITY_PHOTO_KINDS);
export type IdentityPhotoKind = z.infer<typeof IdentityPhotoKindSchema>;

/** The consent version to send when the current consent document can't be read. */
export const PDN_CONSENT_CURRENT_VERSION = "v3";
export const REVERIFICATION_INTERVAL_MONTHS = 12;

/**
 * The version has the same bounds as `consentTextVersion`, so one read here fits the submission.
 * The minimum of 100 characters makes an empty or badly cut text fail instead of being shown for
 * consent.
 */
export const PdnConsentCurrentResponseSchema = z.object({
  version: text({ min: 1, max: 10 }),
  textMarkdown: text({ min: 100 }),
  publishedAt: dateTime().nullable(),
});
export type PdnConsentCurrentResponse = z.infer<typeof PdnConsentCurrentResponseSchema>;

// Uploading and submitting the photos

export const IdentityPhotoKeySchema = z
  .string()
  .regex(
    /^passports\/[\da-f-]{36}\/[\da-f-]{36}\.(jpg|jpeg|png|webp)$/i,
    "invalid_identity_photo_key",
  );
export type IdentityPhotoKey = z.infer<typeof IdentityPhotoKeySchema>;

export const IdentityVerificationPresignRequestSchema = z.strictObject({
  kind: IdentityPhotoKindSchema,
  mimeType: PhotoMimeTypeSchema,
});
export type IdentityVerificationPresignRequest = z.infer<
  typeof IdentityVerificationPresignRequestSchema
>;

/**
 * Given the key schema with its pattern, so a key that parses here also has the form that the
 * submission asks for.
 */
export const IdentityVerificationPresignResponseSchema = presignedUpload(IdentityPhotoKeySchema);
export type IdentityVerificationPresignResponse = z.infer<
  typeof IdentityVerificationPresignResponseSchema
>;

/**
 * `consentAccepted` must be literally true: false or a missing value fails, so a parsed submission
 * implies consent. The clean selfie is the one photo that may be left out. Unknown keys are
 * refused.
 */
export const IdentityVerificationSubmitRequestSchema = z
  .strictObject({
    passportFirstKey: IdentityPhotoKeySchema,
    passportSecondKey: IdentityPhotoKeySchema,
    selfieWithPassportKey: IdentityPhotoKeySchema,
    cleanSelfieKey: IdentityPhotoKeySchema.optional(),
    consentAccepted: z.literal(true),
    consentTextVersion: text({ min: 1, max: 10 }),
  })
  .refine(
    (body) => {
      const keys = [body.passportFirstKey, body.passportSecondKey, body.selfieWithPassportKey];
      // Keeps undefined out of the list, so that an absent photo isn't counted as a key.
      if (body.cleanSelfieKey !== undefined) keys.push(body.cleanSelfieKey);
      // A set drops repeats: three keys with two alike give a size of 2 against a length of 3, and
      // the check fails. Whichever two are alike, the issue lands on `selfieWithPassportKey`, so a
      // form can't tell the pair from the path.
      return new Set(keys).size === keys.length;
    },
    { path: ["selfieWithPassportKey"], message: "duplicate_photo_key" },
  );
export type IdentityVerificationSubmitRequest = z.infer<
  typeof IdentityVerificationSubmitRequestSchema
>;

/**
 * Also the base of `verificationRecord`, so a field changed here changes the status response too.
 */
export const IdentityVerificationSubmitResponseSchema = z.object({
  id: uuid(),
  status: IdentityVerificationStatusSchema,
  submittedAt: dateTime(),
});
export type IdentityVerificationSubmitResponse = z.infer<
  typeof IdentityVerificationSubmitResponseSchema
>;

// Following the review

const verificationRecord = IdentityVerificationSubmitResponseSchema.extend({
  reviewedAt: dateTime().nullable(),
  rejectionReasonCode: RejectionReasonCodeSchema.nullable(),
  rejectionReasonText: z.string().nullable(),
});

/**
 * The two submissions are kept apart so that the reason for a rejection stays readable after a new
 * attempt: `verification` may be pending with a null reason while `lastRejection` still holds
 * "blurry_passport". For that reason the code is nullable in the first and required in the second.
 */
export const IdentityVerificationStatusResponseSchema = z.object({
  /** The current submission. */
  verification: verificationRecord.nullable(),
  /** The last rejected submission, also while a newer one waits for review. */
  lastRejection: z
    .object({
      submittedAt: dateTime(),
      rejectionReasonCode: RejectionReasonCodeSchema,
      rejectionReasonText: z.string().nullable(),
    })
    .nullable(),
  identityVerifiedAt: dateTime().nullable(),
  expiresAt: dateTime().nullable(),
});
export type IdentityVerificationStatusResponse = z.infer<
  typeof IdentityVerificationStatusResponseSchema
>;

import { z } from "zod";
import { count, dateTime, kopecks, text, uuid } from "./common";
import { PerformerTaxKindSchema, UploadHeadersSchema } from "./shared";

// Avatar: presign, put the file, finalize

export const AVATAR_CONTENT_TYPES = ["image/jpeg", "image/png"] as const;
export const AvatarContentTypeSchema = z.enum(AVATAR_CONTENT_TYPES);
export type AvatarContentType = z.infer<typeof AvatarContentTypeSchema>;

export const MAX_AVATAR_BYTES = 2 * 1024 * 1024;

/** What the server may answer to an avatar request, as the error's `code`. */
export const AVATAR_ERROR_CODES = [
  "AVATAR_INVALID_CONTENT_TYPE",
  "AVATAR_PRESIGN_EXPIRED",
  "AVATAR_PRESIGN_NOT_FOUND",
  "AVATAR_ALREADY_FINALIZED",
  "AVATAR_INVALID_IMAGE",
  "AVATAR_TOO_LARGE",
] as const;
export type AvatarErrorCode = (typeof AVATAR_ERROR_CODES)[number];

const avatarKey = () => text({ min: 1, max: 200 });

export const AvatarPresignRequestSchema = z.strictObject({ contentType: AvatarContentTypeSchema });
export type AvatarPresignRequest = z.infer<typeof AvatarPresignRequestSchema>;

export const AvatarPresignResponseSchema = z.object({
  uploadUrl: z.url(),
  uploadHeaders: UploadHeadersSchema,
  s3Key: avatarKey(),
  expiresAt: dateTime(),
});
export type AvatarPresignResponse = z.infer<typeof AvatarPresignResponseSchema>;

export const AvatarFinalizeRequestSchema = z.strictObject({ s3Key: avatarKey() });
export type AvatarFinalizeRequest = z.infer<typeof AvatarFinalizeRequestSchema>;

export const AvatarFinalizeResponseSchema = z.object({
  avatarUrl: z.url(),
  /** When `avatarUrl` stops working. */
  expiresAt: dateTime(),
});
export type AvatarFinalizeResponse = z.infer<typeof AvatarFinalizeResponseSchema>;

export const AvatarGetResponseSchema = z.object({
  avatarUrl: z.url().nullable(),
  expiresAt: dateTime().nullable(),
});
export type AvatarGetResponse = z.infer<typeof AvatarGetResponseSchema>;

// The performer's legal limits

const positive = () => z.number().int().positive();

/** The performer's hours for one customer. */
export const PairHoursItemSchema = z.object({
  customerName: z.string(),
  taskId: uuid().nullish(),
  currentMonthMinutes: count(),
  /** Months in a row above the monthly norm. */
  seriesMonths: count(),
  restricted: z.boolean(),
});
export type PairHoursItem = z.infer<typeof PairHoursItemSchema>;

export const GetMyLimitsResponseSchema = z.object({
  taxKind: PerformerTaxKindSchema,
  /** Null when no income limit applies. */
  npdIncome: z
    .object({
      year: z.number().int(),
      earnedKop: kopecks(),
      limitKop: positive(),
      /** Warning thresholds in basis points of the limit. */
      warnFirstBps: positive(),
      warnSecondBps: positive(),
    })
    .nullable(),
  pairHours: z.object({
    monthlyLimitMinutes: positive(),
    /** How many months in a row above the norm are tolerated. */
    restrictionAfterMonths: positive(),
    items: z.array(PairHoursItemSchema),
    /** Customers with a small load, not listed. */
    hiddenCount: count(),
  }),
});
export type GetMyLimitsResponse = z.infer<typeof GetMyLimitsResponseSchema>;

// Deleting the account, and the consent to personal-data processing

export const DeleteAccountRequestSchema = z.strictObject({
  /** The account's phone number, typed again. */
  phoneConfirmation: z.string().regex(/^(?=.{11,15}$)\+?\d+$/, "invalid_phone"),
  reason: text({ max: 200 }).optional(),
});
export type DeleteAccountRequest = z.infer<typeof DeleteAccountRequestSchema>;

export const DeleteAccountResponseSchema = z.object({
  deletedAt: dateTime(),
  biometricKeysPurged: count(),
});
export type DeleteAccountResponse = z.infer<typeof DeleteAccountResponseSchema>;

export const PdnConsentCurrentResponseSchema = z.object({
  version: text({ min: 1, max: 10 }),
  textMarkdown: text({ min: 100 }),
  publishedAt: dateTime().nullable(),
});
export type PdnConsentCurrentResponse = z.infer<typeof PdnConsentCurrentResponseSchema>;

/*
 * Describes how a performer's documents are uploaded, sent in and shown with their review, and how
 * far they bring an admission to carry cargo. A client first asks for an upload address with the
 * presign request, then names the stored file by its key in the submit request. Later answers
 * carry the document items, alone with links to the files or together with the admissions. Rules
 * that span two fields are refinements on the whole object, each with a path that puts the message
 * at one field.
 */
import { z } from "zod";
import { DATE_RE, dateTime, isCalendarDate, text, uuid } from "./common";
import { PerformerDocumentKindSchema, PhotoMimeTypeSchema } from "./shared";
import { CargoSubcategorySchema, CargoVehicleProfileSchema } from "./vehicle";

export const PerformerDocumentStatusSchema = z.enum([
  "uploaded",
  "pending",
  "approved",
  "rejected",
  "expired",
  "superseded",
]);
export type PerformerDocumentStatus = z.infer<typeof PerformerDocumentStatusSchema>;

/**
 * `as const` keeps the literal strings; without it the list would be a `string[]`, and the enum
 * below would lose its exact type.
 */
export const PERFORMER_DOCUMENT_REJECTION_CODES = [
  "blurry",
  "expired_doc",
  "wrong_document",
  "owner_mismatch",
  "plate_unreadable",
  "suspected_forgery",
  "other",
] as const;
export const PerformerDocumentRejectionCodeSchema = z.enum(PERFORMER_DOCUMENT_REJECTION_CODES);
export type PerformerDocumentRejectionCode = z.infer<typeof PerformerDocumentRejectionCodeSchema>;

/** A Russian number plate. It uses twelve Cyrillic letters, and is stored in capitals. */
export const VehiclePlateSchema = z
  .string()
  .trim()
  .toUpperCase()
  .regex(/^[АВЕКМНОРСТУХ]\d{3}[АВЕКМНОРСТУХ]{2}\d{2,3}$/, "Госномер в формате А123ВС69");
/**
 * The inferred type is a plain string, so the compiler accepts any text as a plate. Only the
 * parsed result is trimmed, in capitals and checked.
 */
export type VehiclePlate = z.infer<typeof VehiclePlateSchema>;

/**
 * The photo types are spread in from the shared list, so a type added there is accepted here too.
 */
export const PerformerDocumentMimeTypeSchema = z.enum([
  ...PhotoMimeTypeSchema.options,
  "application/pdf",
]);
export type PerformerDocumentMimeType = z.infer<typeof PerformerDocumentMimeTypeSchema>;

/**
 * The refinement limits only PDFs: a photo type passes for every kind, a PDF for "osago" alone.
 * The refusal is placed at `mimeType`, not at `kind`.
 */
export const PerformerDocumentPresignRequestSchema = z
  .object({
    subcategoryId: CargoSubcategorySchema,
    kind: PerformerDocumentKindSchema,
    mimeType: PerformerDocumentMimeTypeSchema,
  })
  .refine(({ kind, mimeType }) => mimeType !== "application/pdf" || kind === "osago", {
    path: ["mimeType"],
    message: "PDF можно загрузить только для ОСАГО",
  });
export type PerformerDocumentPresignRequest = z.infer<typeof PerformerDocumentPresignRequestSchema>;

/** Unlike for other uploads, the headers are always there. */
export const PerformerDocumentPresignResponseSchema = z.object({
  uploadUrl: z.string(),
  s3Key: z.string(),
  expiresAt: z.string(),
  uploadHeaders: z.record(z.string(), z.string()),
});
export type PerformerDocumentPresignResponse = z.infer<
  typeof PerformerDocumentPresignResponseSchema
>;

/**
 * Counted from the current moment, not from the day when the document was issued.
 */
const MAX_VALID_YEARS = 15;

/**
 * Compares the start of the given day with this moment fifteen years on, both in UTC, so the
 * server's time zone doesn't matter. There is no lower bound: a day in the past returns true.
 */
function isPlausibleExpiry(day: string): boolean {
  const latest = new Date();
  // When the target year has no 29 February, the date rolls over: from 2028-02-29 the limit
  // becomes 1 March 2043.
  latest.setUTCFullYear(latest.getUTCFullYear() + MAX_VALID_YEARS);
  // An invalid date passes here: another rule has refused it already.
  return !(Date.parse(`${day}T00:00:00Z`) > latest.getTime());
}

/**
 * The key may be absent, but one that is present must have 1 to 200 characters.
 */
const fileKey = () => text({ min: 1, max: 200 }).optional();

/**
 * A document needs a new file or an earlier document, and may name both. `s3KeySecond` and
 * `s3KeyThird` don't count: either of them without `s3Key` or `sourceDocumentId` is refused with
 * the message at `s3Key`. Which other fields a kind needs is not checked here.
 */
export const PerformerDocumentSubmitRequestSchema = z
  .object({
    subcategoryId: CargoSubcategorySchema,
    licenseCategories: z
      .array(z.enum(["B", "C"]))
      .max(2)
      .optional(),
    kind: PerformerDocumentKindSchema,
    /** An earlier document of this kind that is sent in again. */
    sourceDocumentId: uuid().optional(),
    s3Key: fileKey(),
    s3KeySecond: fileKey(),
    s3KeyThird: fileKey(),
    /** The registration that vehicle photos or an insurance policy belong to. */
    registrationDocumentId: uuid().optional(),
    validUntil: z
      .string()
      .regex(DATE_RE, "Дата в формате ГГГГ-ММ-ДД")
      .refine(isCalendarDate, "Такой даты не существует")
      .refine(isPlausibleExpiry, "Срок действия слишком далёк — проверьте дату в документе")
      .optional(),
    vehiclePlate: VehiclePlateSchema.optional(),
  })
  .refine(({ s3Key, sourceDocumentId }) => s3Key || sourceDocumentId, {
    path: ["s3Key"],
    message: "Загрузите документ",
  });
export type PerformerDocumentSubmitRequest = z.infer<typeof PerformerDocumentSubmitRequestSchema>;

/**
 * The plate, the expiry date and the licence categories are plain strings here, so a stored value
 * that the submit request would refuse can still be read.
 */
export const PerformerDocumentItemSchema = z.object({
  subcategoryId: z.string().nullish(),
  licenseCategories: z.array(z.string()).optional(),
  id: uuid(),
  kind: PerformerDocumentKindSchema,
  status: PerformerDocumentStatusSchema,
  validUntil: z.string().nullable(),
  vehiclePlate: z.string().nullable(),
  submittedAt: dateTime(),
  reviewedAt: dateTime().nullable(),
  rejectionReasonCode: PerformerDocumentRejectionCodeSchema.nullable(),
  rejectionReasonText: z.string().nullable(),
  /** Negative once the document has expired. */
  daysUntilExpiry: z.number().int().nullable(),
});
export type PerformerDocumentItem = z.infer<typeof PerformerDocumentItemSchema>;

/**
 * The first file is always there. The links to the second and third may be null, but their keys
 * must be present.
 */
export const PerformerDocumentDetailSchema = z.object({
  document: PerformerDocumentItemSchema,
  fileUrl: z.url(),
  fileSecondUrl: z.url().nullable(),
  fileThirdUrl: z.url().nullable(),
  fileIsPdf: z.boolean(),
});
export type PerformerDocumentDetail = z.infer<typeof PerformerDocumentDetailSchema>;

/** How far the carrier's admission to one cargo subcategory has come. */
const CargoAdmissionSchema = z.object({
  subcategoryCode: z.string(),
  subcategoryName: z.string(),
  requiresIp: z.boolean(),
  requiredKinds: z.array(PerformerDocumentKindSchema),
  missingKinds: z.array(PerformerDocumentKindSchema),
  pendingKinds: z.array(PerformerDocumentKindSchema),
  ready: z.boolean(),
  status: z.enum(["not_applied", "pending", "approved", "expiring", "suspended"]).optional(),
  vehicle: CargoVehicleProfileSchema.nullish(),
  rejectionReason: z.string().nullish(),
});
/**
 * Only the type is exported; the schema itself is used through `PerformerDocumentsStateSchema`.
 */
export type CargoAdmission = z.infer<typeof CargoAdmissionSchema>;

/**
 * `ready` and the lists of kinds in an admission are taken as sent: the schema doesn't compare
 * them with each other or with `documents`.
 */
export const PerformerDocumentsStateSchema = z.object({
  documents: z.array(PerformerDocumentItemSchema),
  admission: z.array(CargoAdmissionSchema),
});
export type PerformerDocumentsState = z.infer<typeof PerformerDocumentsStateSchema>;

/** The vehicle with which a carrier last applied for a cargo subcategory; null if never. */
export const CargoVehicleResponseSchema = z.object({
  vehicle: CargoVehicleProfileSchema.nullish(),
});
/**
 * `vehicle` can be undefined as well as null, so a reader must treat both as no vehicle.
 */
export type CargoVehicleResponse = z.infer<typeof CargoVehicleResponseSchema>;

/*
 * Covers what a business customer does with monthly documents: list them by period, download one,
 * or contest it with a reason. The list gives the metadata, while the links come in a separate
 * answer with an expiry time.
 */
import { z } from "zod";
import { dateTime, numberFromText, text, uuid } from "./common";

/** The documents that a business customer receives for each month. */

export const ClosingDocumentTypeSchema = z.enum([
  "agent_act",
  "agent_report",
  "npd_receipts_registry",
  "performer_acts_archive",
]);
export type ClosingDocumentType = z.infer<typeof ClosingDocumentTypeSchema>;

/**
 * `acceptedAt` and `contestedAt` must be present and are null until there is a moment to give,
 * whereas `customerName` and `signatureAvailable` may be missing altogether. An unlisted type or
 * format fails the parse of the whole list, not just of its entry.
 */
export const ClosingDocumentSchema = z.object({
  signatureAvailable: z.boolean().optional(),
  customerName: z.string().nullish(),
  id: uuid(),
  periodYear: z.number().int(),
  periodMonth: z.number().int(),
  documentType: ClosingDocumentTypeSchema,
  fileFormat: z.enum(["pdf", "xlsx", "zip"]),
  /** Whole kopecks as text. */
  totalAmountKop: z.string().nullable(),
  tasksCount: z.number().int(),
  generatedAt: dateTime(),
  acceptedAt: dateTime().nullable(),
  contestedAt: dateTime().nullable(),
});
export type ClosingDocument = z.infer<typeof ClosingDocumentSchema>;

/**
 * The filters are independent, so a month without a year passes. Values are converted from text
 * before the range check: "12" is accepted as a month, "13" is refused.
 */
export const ListClosingDocumentsQuerySchema = z.object({
  year: numberFromText(z.number().int().min(2025).max(2099)).optional(),
  month: numberFromText(z.number().int().min(1).max(12)).optional(),
});
export type ListClosingDocumentsQuery = z.infer<typeof ListClosingDocumentsQuerySchema>;

export const ListClosingDocumentsResponseSchema = z.object({
  documents: z.array(ClosingDocumentSchema),
});
export type ListClosingDocumentsResponse = z.infer<typeof ListClosingDocumentsResponseSchema>;

export const ContestClosingDocumentRequestSchema = z.object({
  reason: text({ min: 10, max: 500 }),
});
export type ContestClosingDocumentRequest = z.infer<typeof ContestClosingDocumentRequestSchema>;

/**
 * `downloadUrl` is required, but `signatureUrl` may be null or absent, so check it before offering
 * a signature.
 */
export const DownloadClosingDocumentResponseSchema = z.object({
  signatureUrl: z.url().nullish(),
  downloadUrl: z.url(),
  expiresAt: dateTime(),
});
export type DownloadClosingDocumentResponse = z.infer<typeof DownloadClosingDocumentResponseSchema>;

import { z } from "zod";
import { CargoFactViewSchema } from "../cargo";
import { dateTime, text, uuid } from "../common";
import { CargoSubcategorySchema } from "../vehicle";
import { TaskWaybillResponseSchema } from "../waybill";

/** Cargo work in the administration console: admission of carriers, and a task's records. */

export const CargoAdmissionReviewParamsSchema = z.object({
  userId: uuid(),
  subcategoryId: CargoSubcategorySchema,
});
export type CargoAdmissionReviewParams = z.infer<typeof CargoAdmissionReviewParamsSchema>;

export const CargoAdmissionReviewRequestSchema = z
  .strictObject({
    submittedAt: dateTime(),
    approved: z.boolean(),
    reason: text({ trim: true, min: 3, max: 500 }).optional(),
  })
  .refine(({ approved, reason }) => approved || reason !== undefined, "Укажите причину отказа");
export type CargoAdmissionReviewRequest = z.infer<typeof CargoAdmissionReviewRequestSchema>;

/** The carrier's confirmation that the chosen vehicle fits the cargo. */
export const CargoAcceptanceRecordSchema = z.object({
  performerId: uuid(),
  subcategoryId: z.string(),
  registrationDocumentId: uuid(),
  confirmedAt: dateTime(),
  statementVersion: z.literal("cargo-fit-2026-11-16"),
  plate: z.string(),
  make: z.string(),
});
export type CargoAcceptanceRecord = z.infer<typeof CargoAcceptanceRecordSchema>;

export const AdminCargoFactsSchema = z.object({
  facts: z.array(CargoFactViewSchema.extend({ performerId: uuid() })),
});
export type AdminCargoFacts = z.infer<typeof AdminCargoFactsSchema>;

const sha256 = () => text({ length: 64 });

/** An edition of a waybill with both parties' copies. */
export const AdminTaskWaybillEditionSchema = TaskWaybillResponseSchema.pick({
  edition: true,
  reason: true,
  generatedAt: true,
}).extend({
  templateVersion: z.string(),
  contentSha256: sha256(),
  carrierUserId: uuid(),
  carrierSignedAt: dateTime(),
  shipperPdfSha256: sha256(),
  carrierPdfSha256: sha256(),
  shipperDownloadUrl: z.string(),
  carrierDownloadUrl: z.string(),
});
export type AdminTaskWaybillEdition = z.infer<typeof AdminTaskWaybillEditionSchema>;

export const AdminTaskWaybillsResponseSchema = z.object({
  editions: z.array(AdminTaskWaybillEditionSchema),
});
export type AdminTaskWaybillsResponse = z.infer<typeof AdminTaskWaybillsResponseSchema>;

import { z } from "zod";
import { dateTime, numberFromLiteral, text, uuid } from "../common";
import {
  PerformerDocumentRejectionCodeSchema,
  PerformerDocumentStatusSchema,
} from "../performer-documents";
import { PerformerDocumentKindSchema } from "../shared";
import { AdminCargoPerformerSchema } from "./cargo-admissions";

/** The review of single documents that carriers hand in. */

export const AdminPerformerDocumentListQuerySchema = z.object({
  status: PerformerDocumentStatusSchema.optional(),
  kind: PerformerDocumentKindSchema.optional(),
  cursor: dateTime().optional(),
  limit: numberFromLiteral(z.number().int().min(1).max(50)).optional(),
});
export type AdminPerformerDocumentListQuery = z.infer<typeof AdminPerformerDocumentListQuerySchema>;

export const AdminPerformerDocumentListItemSchema = z.object({
  subcategoryId: z.string().nullish(),
  licenseCategories: z.array(z.string()).optional(),
  id: uuid(),
  performerId: uuid(),
  performerName: z.string(),
  kind: PerformerDocumentKindSchema,
  status: PerformerDocumentStatusSchema,
  vehiclePlate: z.string().nullable(),
  validUntil: z.string().nullable(),
  submittedAt: dateTime(),
});
export type AdminPerformerDocumentListItem = z.infer<typeof AdminPerformerDocumentListItemSchema>;

export const AdminPerformerDocumentListResponseSchema = z.object({
  items: z.array(AdminPerformerDocumentListItemSchema),
  nextCursor: dateTime().nullable(),
});
export type AdminPerformerDocumentListResponse = z.infer<
  typeof AdminPerformerDocumentListResponseSchema
>;

export const AdminPerformerDocumentDetailResponseSchema =
  AdminPerformerDocumentListItemSchema.extend({
    performerFullName: z.string(),
    performerProfile: AdminCargoPerformerSchema.optional(),
    performerPhoneMasked: z.string(),
    performerInn: z.string().nullable(),
    performerIpStatus: z.string().nullable(),
    fileUrl: z.string().nullable(),
    fileSecondUrl: z.string().nullable(),
    fileThirdUrl: z.string().nullish(),
    fileIsPdf: z.boolean().optional(),
    reviewedAt: dateTime().nullable(),
    rejectionReasonCode: PerformerDocumentRejectionCodeSchema.nullable(),
    rejectionReasonText: z.string().nullable(),
    otherDocuments: z.array(
      z.object({
        id: uuid(),
        subcategoryId: z.string().nullish(),
        vehiclePlate: z.string().nullish(),
        licenseCategories: z.array(z.string()).optional(),
        kind: PerformerDocumentKindSchema,
        status: PerformerDocumentStatusSchema,
        validUntil: z.string().nullable(),
      }),
    ),
  });
export type AdminPerformerDocumentDetailResponse = z.infer<
  typeof AdminPerformerDocumentDetailResponseSchema
>;

export const AdminApprovePerformerDocumentResponseSchema = z.object({
  status: PerformerDocumentStatusSchema,
  /** The subcategories that the approval opened. */
  grantedSubcategories: z.array(z.string()),
});
export type AdminApprovePerformerDocumentResponse = z.infer<
  typeof AdminApprovePerformerDocumentResponseSchema
>;

export const AdminRejectPerformerDocumentRequestSchema = z.object({
  reasonCode: PerformerDocumentRejectionCodeSchema,
  reasonText: text({ trim: true, min: 1, max: 500 }).optional(),
});
export type AdminRejectPerformerDocumentRequest = z.infer<
  typeof AdminRejectPerformerDocumentRequestSchema
>;

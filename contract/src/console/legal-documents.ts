import { z } from "zod";
import { offsetDateTime, text, uuid } from "../common";
import {
  LegalDocSeveritySchema,
  LegalDocStatusSchema,
  LegalDocTypeSchema,
  LegalDocumentPublicSchema,
  LegalDocVersionSchema,
} from "../legal-documents";

/** Drafting and publishing legal documents, in the administration console. */

export const AdminLegalDocumentSchema = LegalDocumentPublicSchema.extend({
  id: uuid(),
  status: LegalDocStatusSchema,
  publishedByAdminId: uuid().nullable(),
  createdByAdminId: uuid().nullable(),
  createdAt: offsetDateTime(),
});
export type AdminLegalDocument = z.infer<typeof AdminLegalDocumentSchema>;

export const ListLegalDocumentsResponseSchema = z.object({
  items: z.array(AdminLegalDocumentSchema),
});
export type ListLegalDocumentsResponse = z.infer<typeof ListLegalDocumentsResponseSchema>;

const draftTitle = () => text({ trim: true, min: 1, max: 200 });
const draftBody = () => text({ min: 1, max: 200_000 });

export const CreateLegalDocumentDraftRequestSchema = z.strictObject({
  docType: LegalDocTypeSchema,
  version: LegalDocVersionSchema,
  title: draftTitle(),
  body: draftBody(),
});
export type CreateLegalDocumentDraftRequest = z.infer<typeof CreateLegalDocumentDraftRequestSchema>;

export const UpdateLegalDocumentDraftRequestSchema = z.strictObject({
  title: draftTitle().optional(),
  body: draftBody().optional(),
});
export type UpdateLegalDocumentDraftRequest = z.infer<typeof UpdateLegalDocumentDraftRequestSchema>;

export const PublishLegalDocumentRequestSchema = z.strictObject({
  severity: LegalDocSeveritySchema,
  effectiveAt: offsetDateTime(),
});
export type PublishLegalDocumentRequest = z.infer<typeof PublishLegalDocumentRequestSchema>;

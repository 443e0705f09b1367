import { z } from "zod";
import { BusinessDocumentUploadResponseSchema, businessInn, businessKind } from "./business";
import { text, uuid } from "./common";
import { PassportDataSchema } from "./shared";

/** Proof that the person who connects a business may act for it. */

const method = () => z.enum(["qualified_signature", "documents"]);

export const PrepareBusinessIdentitySchema = z.strictObject({
  inn: businessInn(),
  passport: PassportDataSchema,
});
export type PrepareBusinessIdentity = z.infer<typeof PrepareBusinessIdentitySchema>;

export const SubmitBusinessIdentitySchema = z
  .strictObject({
    applicationId: uuid(),
    method: method(),
    pdfKey: text({ max: 300 }).optional(),
    signatureKey: text({ max: 300 }).optional(),
  })
  .refine(
    (body) => body.method !== "qualified_signature" || Boolean(body.pdfKey && body.signatureKey),
    "Загрузите PDF заявления и откреплённую подпись .sig.",
  );
export type SubmitBusinessIdentity = z.infer<typeof SubmitBusinessIdentitySchema>;

/** The statement, or the detached signature under it. */
export const BusinessIdentityUploadRequestSchema = z.strictObject({ kind: z.enum(["pdf", "sig"]) });
export type BusinessIdentityUploadRequest = z.infer<typeof BusinessIdentityUploadRequestSchema>;

export const BusinessIdentityUploadResponseSchema = BusinessDocumentUploadResponseSchema.extend({
  mimeType: z.string(),
});
export type BusinessIdentityUploadResponse = z.infer<typeof BusinessIdentityUploadResponseSchema>;

export const BusinessIdentityStatusSchema = z.object({
  verified: z.boolean(),
  application: z
    .object({
      id: uuid(),
      status: z.enum(["draft", "pending", "approved", "rejected", "withdrawn"]),
      businessInn: z.string(),
      businessName: z.string(),
      businessDetails: z
        .object({
          kind: businessKind(),
          kpp: z.string().nullable(),
          ogrn: z.string(),
          legalAddress: z.string(),
          managerName: z.string().nullable(),
          managerPosition: z.string().nullish(),
        })
        .optional(),
      accountPhone: z.string().optional(),
      /** The representative, and their own INN. */
      fullName: z.string(),
      personalInn: z.string(),
      method: method().nullable(),
      submittedAt: z.string().nullable(),
      decidedAt: z.string().nullable(),
      /** Why the application was rejected. */
      reason: z.string().nullable(),
      ticketId: uuid().nullable(),
      ticketNumber: z.number().nullable(),
      signatureVerified: z.boolean(),
      statementAvailable: z.boolean(),
    })
    .nullable(),
});
export type BusinessIdentityStatus = z.infer<typeof BusinessIdentityStatusSchema>;

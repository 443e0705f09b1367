import { z } from "zod";
import { CustomerBusinessProfileSchema } from "./business-profile";

/** The short answers around connecting a business. */

/** Whether customers may order for a business at all. */
export const BusinessConfigResponseSchema = z.object({ enabled: z.boolean() });
export type BusinessConfigResponse = z.infer<typeof BusinessConfigResponseSchema>;

/** After asking the state register anew. */
export const BusinessRecheckResponseSchema = z.object({
  outcome: z.string(),
  business: CustomerBusinessProfileSchema,
});
export type BusinessRecheckResponse = z.infer<typeof BusinessRecheckResponseSchema>;

/** The passport shows the user to be the one whom the register names. */
export const BusinessOwnershipResponseSchema = z.object({ ownershipVerified: z.literal(true) });
export type BusinessOwnershipResponse = z.infer<typeof BusinessOwnershipResponseSchema>;

/** Where to upload the document that proves a representative's authority; `key` names it later. */
export const BusinessDocumentUploadResponseSchema = z.object({
  key: z.string(),
  uploadUrl: z.url(),
  headers: z.record(z.string(), z.string()),
});
export type BusinessDocumentUploadResponse = z.infer<typeof BusinessDocumentUploadResponseSchema>;

export const BusinessDocumentUrlResponseSchema = z.object({ url: z.url().nullable() });
export type BusinessDocumentUrlResponse = z.infer<typeof BusinessDocumentUrlResponseSchema>;

import { z } from "zod";
import { uuid } from "../common";

/**
 * The bank that pays the performers works most requests off later: a request starts an operation
 * under a correlation id of the marketplace's choice, the bank acknowledges it, and the outcome is
 * asked for by the same id until it is neither "QUEUED" nor "IN_PROGRESS". Field names are the
 * bank's own here, for the recipients, the registries and the receipts.
 */

export const TBankCorrelationIdSchema = uuid();
export type TBankCorrelationId = z.infer<typeof TBankCorrelationIdSchema>;

/** Names a single call. */
export const TBankXRequestIdSchema = uuid();
export type TBankXRequestId = z.infer<typeof TBankXRequestIdSchema>;

export const TBankAsyncStatusSchema = z.enum([
  "QUEUED",
  "IN_PROGRESS",
  "CREATED",
  "ACCEPTED",
  "FINISHED",
  "ERROR",
]);
export type TBankAsyncStatus = z.infer<typeof TBankAsyncStatusSchema>;

export const TBankAsyncAckResponseSchema = z.object({ correlationId: TBankCorrelationIdSchema });
export type TBankAsyncAckResponse = z.infer<typeof TBankAsyncAckResponseSchema>;

export const TBankErrorSchema = z.object({
  code: z.string(),
  field: z.string().optional(),
  message: z.string(),
});
export type TBankError = z.infer<typeof TBankErrorSchema>;

import { z } from "zod";
import { uuid } from "../common";

/**
 * The bank that pays the performers carries out most requests later. A request starts an operation
 * with a correlation id that the marketplace chooses, and the bank only confirms that it has begun.
 * The marketplace then asks for the outcome by this id until it is neither "QUEUED" nor
 * "IN_PROGRESS". Field names are the bank's own, also for recipients, registries and receipts.
 */

export const TBankCorrelationIdSchema = uuid();
export type TBankCorrelationId = z.infer<typeof TBankCorrelationIdSchema>;

/** Identifies a single request. */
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

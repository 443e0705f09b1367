/*
 * Covers two subjects: managing saved cards and listing what happened to the money of each task.
 * Adding a card takes two steps: the first answer gives a request key and a page to open, and the
 * finalizing call sends that key back to learn the outcome. The payment list is filtered by task,
 * period or status and continues through a cursor.
 */
import { z } from "zod";
import { dateTime, httpsUrl, kopecks, pageCursor, uuid } from "./common";
import { CustomerDocumentsPeriodSchema } from "./service-acts";

/** The customer's bank cards, and what was held, charged and refunded on them. */

export const SavedCardSchema = z.object({
  id: uuid(),
  panMasked: z.string(),
  cardType: z.string().nullable(),
  expDate: z.string().nullable(),
  isDefault: z.boolean(),
  createdAt: dateTime(),
});
export type SavedCard = z.infer<typeof SavedCardSchema>;

export const ListCardsResponseSchema = z.object({
  cards: z.array(SavedCardSchema),
  canAddNew: z.boolean(),
});
export type ListCardsResponse = z.infer<typeof ListCardsResponseSchema>;

/**
 * The body must be an object, even an empty one; unknown keys in it are dropped, not refused.
 */
export const InitAddCardRequestSchema = z.object({});
export type InitAddCardRequest = z.infer<typeof InitAddCardRequestSchema>;

export const InitAddCardResponseSchema = z.object({
  /** Names the addition until it is finalized. */
  requestKey: uuid(),
  /** The acquiring bank's page. */
  paymentUrl: httpsUrl("paymentUrl должен начинаться с https://"),
});
export type InitAddCardResponse = z.infer<typeof InitAddCardResponseSchema>;

export const FinalizeAddCardParamsSchema = z.object({ requestKey: uuid() });
export type FinalizeAddCardParams = z.infer<typeof FinalizeAddCardParamsSchema>;

/**
 * "pending" is neither success nor failure, so a caller must be ready for an unsettled outcome.
 * The schema does not tie cardId to "ready" or reason to "failed", so both need a check before
 * use.
 */
export const FinalizeAddCardResponseSchema = z.object({
  status: z.enum(["ready", "pending", "failed"]),
  cardId: uuid().optional(),
  reason: z.enum(["rejected", "expired"]).optional(),
});
export type FinalizeAddCardResponse = z.infer<typeof FinalizeAddCardResponseSchema>;

export const CardIdParamSchema = z.object({ id: uuid() });
export type CardIdParam = z.infer<typeof CardIdParamSchema>;

/**
 * Only true parses here, so a card that did not become the default cannot be reported through this
 * answer.
 */
export const SetDefaultCardResponseSchema = z.object({
  cardId: uuid(),
  isDefault: z.literal(true),
});
export type SetDefaultCardResponse = z.infer<typeof SetDefaultCardResponseSchema>;

export const CustomerPaymentStatusSchema = z.enum(["held", "charged", "refunded"]);
export type CustomerPaymentStatus = z.infer<typeof CustomerPaymentStatusSchema>;

/** The payment of one task. */
export const CustomerPaymentItemSchema = z.object({
  taskId: uuid(),
  taskTitle: z.string(),
  status: CustomerPaymentStatusSchema,
  taskStatus: z.string(),
  heldKop: kopecks(),
  chargedKop: kopecks(),
  refundedKop: kopecks(),
  pricePerformerKop: kopecks(),
  priceCommissionKop: kopecks(),
  createdAt: dateTime(),
  heldAt: dateTime(),
  chargedAt: dateTime().nullable(),
  refundedAt: dateTime().nullable(),
});
export type CustomerPaymentItem = z.infer<typeof CustomerPaymentItemSchema>;

/**
 * The totals are separate required amounts, and the schema does not compare them with the items,
 * which may be just one page of the list.
 */
export const CustomerPaymentsSummarySchema = z.object({
  activeHoldsKop: kopecks(),
  chargedTotalKop: kopecks(),
  refundingKop: kopecks(),
});
export type CustomerPaymentsSummary = z.infer<typeof CustomerPaymentsSummarySchema>;

export const CustomerPaymentsResponseSchema = z.object({
  summary: CustomerPaymentsSummarySchema,
  items: z.array(CustomerPaymentItemSchema),
  nextCursor: z.string().nullable(),
});
export type CustomerPaymentsResponse = z.infer<typeof CustomerPaymentsResponseSchema>;

/**
 * The filter's values are built from the payment statuses, so a new status becomes a filter
 * without a change here. Leaving out period or status means "all", and the parsed query has both
 * filled in.
 */
export const CustomerPaymentsQuerySchema = z.object({
  taskId: uuid().optional(),
  cursor: pageCursor().optional(),
  period: CustomerDocumentsPeriodSchema.default("all"),
  status: z.enum(["all", ...CustomerPaymentStatusSchema.options]).default("all"),
});
export type CustomerPaymentsQuery = z.infer<typeof CustomerPaymentsQuerySchema>;

import { z } from "zod";
import { dateTime, uuid } from "../common";

/** The price offers, payments and papers of one task, as its record in the console shows them. */

export const AdminTaskPriceOfferSchema = z.object({
  id: uuid(),
  proposedByRole: z.enum(["customer", "performer"]),
  proposedByUserId: uuid(),
  status: z.enum(["pending", "awaiting_payment", "accepted", "declined", "expired"]),
  pricePerformerKop: z.number().int(),
  hourlyRateKop: z.number().int().nullable(),
  estimatedHours: z.number().nullable(),
  createdAt: dateTime(),
  deadline: dateTime(),
  closedAt: dateTime().nullable(),
  paymentDeadline: dateTime().nullable(),
  newHoldProviderRef: z.string().nullable(),
  previousPricePerformerKop: z.number().int().nullable(),
  previousPriceTotalKop: z.number().int().nullable(),
});
export type AdminTaskPriceOffer = z.infer<typeof AdminTaskPriceOfferSchema>;

export const AdminTaskPayoutSchema = z.object({
  id: uuid(),
  status: z.string(),
  workflowState: z.string(),
  amountGross: z.number(),
  amountNet: z.number(),
  amountService: z.number(),
  amountNpd: z.number(),
  isPartial: z.boolean(),
  holdCategory: z.string().nullable(),
  payoutRef: z.string().nullable(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
  npdReceiptId: z.string().nullable(),
  npdReceiptUrl: z.string().nullable(),
  parentPayoutId: uuid().nullable(),
  reserveAmount: z.number(),
});
export type AdminTaskPayout = z.infer<typeof AdminTaskPayoutSchema>;

export const AdminTaskRefundSchema = z.object({
  id: uuid(),
  refundType: z.string(),
  reason: z.string(),
  amount: z.number(),
  status: z.string(),
  paymentRef: z.string().nullable(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
});
export type AdminTaskRefund = z.infer<typeof AdminTaskRefundSchema>;

export const AdminTaskReconciliationIssueSchema = z.object({
  id: uuid(),
  kind: z.string(),
  status: z.string(),
  paymentId: z.string().nullable(),
  detectedAt: dateTime(),
  resolvedAt: dateTime().nullable(),
  notes: z.string().nullable(),
});
export type AdminTaskReconciliationIssue = z.infer<typeof AdminTaskReconciliationIssueSchema>;

export const AdminTaskClosingDocumentSchema = z.object({
  id: uuid(),
  documentType: z.enum(["agent_act", "agent_report", "npd_receipts_registry"]),
  periodYear: z.number().int(),
  periodMonth: z.number().int(),
  fileFormat: z.enum(["pdf", "xlsx"]),
  tasksCount: z.number().int(),
  totalAmountKop: z.number().int().nullable(),
  generatedAt: dateTime(),
  acceptedAt: dateTime().nullable(),
  contestedAt: dateTime().nullable(),
});
export type AdminTaskClosingDocument = z.infer<typeof AdminTaskClosingDocumentSchema>;

export const AdminClosingDocumentPresignResponseSchema = z.object({
  downloadUrl: z.url(),
  expiresAt: dateTime(),
});
export type AdminClosingDocumentPresignResponse = z.infer<
  typeof AdminClosingDocumentPresignResponseSchema
>;

import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { anything, cursorPage, pageLimit, personSummary, valueOrList } from "./common";
import { SettlementProviderSchema } from "./settlements";

/** Customers' payments for their tasks, and refunds by an operator. */

export const PAYMENT_STATUSES_FILTERABLE = [
  "init",
  "authorized",
  "captured",
  "cancelled",
  "refunded",
  "rejected",
] as const;
const paymentStatus = z.enum(PAYMENT_STATUSES_FILTERABLE);

export const ListAdminPaymentsRequestSchema = z.strictObject({
  "status[]": valueOrList(paymentStatus).optional(),
  from: dateTime().optional(),
  to: dateTime().optional(),
  q: text({ trim: true, min: 2, max: 100 }).optional(),
  hasRefund: z.enum(["yes", "no"]).optional(),
  limit: pageLimit(50, 20),
  cursor: z.string().optional(),
});
export type ListAdminPaymentsRequest = z.infer<typeof ListAdminPaymentsRequestSchema>;

export const ListAdminPaymentsItemSchema = z.object({
  taskId: uuid(),
  taskTitle: z.string(),
  taskCategory: z.string(),
  taskSubcategoryId: z.string().nullable(),
  customer: personSummary(),
  paymentStatus,
  paymentHoldId: z.string().nullable(),
  paymentAuthorizedAt: dateTime().nullable(),
  priceTotal: z.number().int(),
  paymentCapturedAmount: z.number().int().nullable(),
  refundsCount: z.number().int(),
  refundsAmountTotal: z.number().int(),
  createdAt: dateTime(),
});
export type ListAdminPaymentsItem = z.infer<typeof ListAdminPaymentsItemSchema>;

export const ListAdminPaymentsResponseSchema = cursorPage(ListAdminPaymentsItemSchema);
export type ListAdminPaymentsResponse = z.infer<typeof ListAdminPaymentsResponseSchema>;

// One payment in full

export const AdminPaymentRefundSchema = z.object({
  id: uuid(),
  amount: z.number().int(),
  status: z.string(),
  refundType: z.string(),
  reason: z.string(),
  paymentRef: z.string().nullable(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
});
export type AdminPaymentRefund = z.infer<typeof AdminPaymentRefundSchema>;

export const AdminPaymentWebhookEventSchema = z.object({
  id: uuid(),
  status: z.string(),
  paymentId: z.string().nullable(),
  requestKey: z.string().nullable(),
  receivedAt: dateTime(),
  processedAt: dateTime().nullable(),
  rawBody: anything(),
});
export type AdminPaymentWebhookEvent = z.infer<typeof AdminPaymentWebhookEventSchema>;

export const AdminPaymentDetailResponseSchema = z.object({
  task: z.object({
    id: uuid(),
    title: z.string(),
    status: z.string(),
    category: z.string(),
    subcategoryId: z.string().nullable(),
  }),
  customer: personSummary(),
  priceTotal: z.number().int(),
  priceCommission: z.number().int(),
  pricePerformer: z.number().int(),
  commissionRate: z.number().int().nullable(),
  paymentStatus: z.enum(["none", ...PAYMENT_STATUSES_FILTERABLE]),
  paymentHoldId: z.string().nullable(),
  paymentCaptured: z.boolean(),
  paymentAuthorizedAt: dateTime().nullable(),
  paymentCapturedAmount: z.number().int().nullable(),
  paymentErrorCode: z.string().nullable(),
  paymentErrorMsg: z.string().nullable(),
  settlementProvider: SettlementProviderSchema,
  refunds: z.array(AdminPaymentRefundSchema),
  refundsAmountTotal: z.number().int(),
  webhookEvents: z.array(AdminPaymentWebhookEventSchema),
  createdAt: dateTime(),
});
export type AdminPaymentDetailResponse = z.infer<typeof AdminPaymentDetailResponseSchema>;

// Refunds. The idempotency key makes sure that a repeated request refunds only once.

export const AdminCancelPaymentHoldRequestSchema = z.object({
  reason: text({ trim: true, min: 20, max: 500 }),
  idempotencyKey: uuid(),
});
export type AdminCancelPaymentHoldRequest = z.infer<typeof AdminCancelPaymentHoldRequestSchema>;

export const AdminCancelPaymentHoldResponseSchema = z.object({
  taskId: uuid(),
  refundId: uuid(),
  amount: z.number().int(),
  paymentStatus: z.literal("cancelled"),
  cancelledAt: dateTime(),
});
export type AdminCancelPaymentHoldResponse = z.infer<typeof AdminCancelPaymentHoldResponseSchema>;

export const AdminRefundPaymentRequestSchema = z.object({
  amount: z.number().int().positive(),
  reason: text({ trim: true, min: 20, max: 500 }),
  idempotencyKey: uuid(),
});
export type AdminRefundPaymentRequest = z.infer<typeof AdminRefundPaymentRequestSchema>;

export const AdminRefundPaymentResponseSchema = z.object({
  taskId: uuid(),
  refundId: uuid(),
  amount: z.number().int(),
  paymentStatus: z.enum(["captured", "refunded"]),
  refundedAt: dateTime(),
});
export type AdminRefundPaymentResponse = z.infer<typeof AdminRefundPaymentResponseSchema>;

export const AdminPaymentActionConflictErrorSchema = z.object({
  error: z.enum([
    "INVALID_STATUS",
    "AMOUNT_EXCEEDS_AVAILABLE",
    "ALREADY_CANCELLED",
    "NO_HOLD",
    "BANK_CALL_FAILED",
  ]),
  taskId: uuid(),
  paymentStatus: z.string(),
  message: z.string(),
});
export type AdminPaymentActionConflictError = z.infer<typeof AdminPaymentActionConflictErrorSchema>;

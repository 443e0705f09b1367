import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import { PayoutHoldCategorySchema } from "../payouts";
import { anything, cursorPage, pageLimit, personSummary, valueOrList } from "./common";
import { SettlementProviderSchema } from "./settlements";

/** Payouts to performers: the list, one payout in full, and how many need an operator. */

export const PAYOUT_STATUSES_FILTERABLE = ["pending", "completed", "failed"] as const;
const payoutStatus = z.enum(PAYOUT_STATUSES_FILTERABLE);

export const PAYOUT_WORKFLOW_STATES = [
  "pending",
  "creating_registry",
  "submitting",
  "paying",
  "fetching_receipt",
  "preparing_recipient",
  "transferring",
  "confirming",
  "completed",
  "escalated",
  "selfie_failed_hold",
  "selfie_pending_hold",
] as const;
const workflowState = z.enum(PAYOUT_WORKFLOW_STATES);

export const PAYOUT_HOLD_CATEGORIES = PayoutHoldCategorySchema.options;

export const ListAdminPayoutsRequestSchema = z.strictObject({
  "status[]": valueOrList(payoutStatus).optional(),
  "workflowState[]": valueOrList(workflowState).optional(),
  "holdCategory[]": valueOrList(PayoutHoldCategorySchema).optional(),
  from: dateTime().optional(),
  to: dateTime().optional(),
  q: text({ trim: true, min: 2, max: 100 }).optional(),
  hasReserve: z.enum(["yes", "no"]).optional(),
  limit: pageLimit(50, 20),
  cursor: z.string().optional(),
});
export type ListAdminPayoutsRequest = z.infer<typeof ListAdminPayoutsRequestSchema>;

export const ListAdminPayoutsItemSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  taskCategory: z.string(),
  taskSubcategoryId: z.string().nullable(),
  performer: personSummary(),
  amountGross: z.number().int(),
  amountNet: z.number().int(),
  status: payoutStatus,
  workflowState,
  holdCategory: PayoutHoldCategorySchema.nullable(),
  holdMs: z.number().int().nullable(),
  holdNotificationSentAt: dateTime().nullable(),
  reserveAmount: z.number().int(),
  reservePct: z.number().int(),
  reserveReleaseAt: dateTime().nullable(),
  parentPayoutId: uuid().nullable(),
  isPartial: z.boolean(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
});
export type ListAdminPayoutsItem = z.infer<typeof ListAdminPayoutsItemSchema>;

export const ListAdminPayoutsResponseSchema = cursorPage(ListAdminPayoutsItemSchema);
export type ListAdminPayoutsResponse = z.infer<typeof ListAdminPayoutsResponseSchema>;

export const AdminPayoutsStatsResponseSchema = z.object({
  escalated: count(),
  pending: count(),
  reserveOnHold: count(),
});
export type AdminPayoutsStatsResponse = z.infer<typeof AdminPayoutsStatsResponseSchema>;

// One payout in full

/** The calls of the payout bank. */
export const TAPI_OPERATIONS = [
  "addByRequisites",
  "addByRequisitesResult",
  "listRecipients",
  "createPaymentRegistry",
  "createPaymentRegistryResult",
  "submitPaymentRegistry",
  "submitPaymentRegistryResult",
  "payPaymentRegistry",
  "payPaymentRegistryResult",
  "getPaymentRegistryInfo",
  "listReceipts",
  "getReceipt",
] as const;

export const AdminPayoutTApiCallSchema = z.object({
  id: uuid(),
  operation: z.enum(TAPI_OPERATIONS),
  attemptNo: count(),
  httpStatus: z.number().int().nullable(),
  requestBody: anything(),
  responseBody: anything(),
  startedAt: dateTime(),
  completedAt: dateTime().nullable(),
  errorCode: z.string().nullable(),
  errorMessage: z.string().nullable(),
  correlationId: z.string().nullable(),
  xRequestId: z.string().nullable(),
  tapiRequestId: z.string().nullable(),
});
export type AdminPayoutTApiCall = z.infer<typeof AdminPayoutTApiCallSchema>;

export const HOLD_REASON_UNITS = ["min", "tasks", "percent", "kop", "days"] as const;

/** Why a payout was held: the actual value, the allowed one, and their unit. */
export const AdminPayoutHoldReasonSchema = z.object({
  code: text({ min: 1, max: 60 }),
  actual: z.number().optional(),
  threshold: z.number().optional(),
  unit: z.enum(HOLD_REASON_UNITS).optional(),
});
export type AdminPayoutHoldReason = z.infer<typeof AdminPayoutHoldReasonSchema>;

export const AdminPayoutHoldReasonsSchema = z.object({
  reasons: z.array(AdminPayoutHoldReasonSchema),
  manualReview: z.boolean(),
});
export type AdminPayoutHoldReasons = z.infer<typeof AdminPayoutHoldReasonsSchema>;

export const RESERVE_RELEASE_REASONS = ["scheduled", "consumed_for_chargeback", "manual"] as const;

/** The part of a payout that was kept back for chargebacks, and what happened to it. */
export const AdminReserveReleaseSchema = z.object({
  id: uuid(),
  amount: z.number().int(),
  releaseReason: z.enum(RESERVE_RELEASE_REASONS),
  childPayoutId: uuid().nullable(),
  chargebackPaymentId: z.string().nullable(),
  createdAt: dateTime(),
});
export type AdminReserveRelease = z.infer<typeof AdminReserveReleaseSchema>;

export const AdminPayoutDetailResponseSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  performer: personSummary(),
  amountGross: z.number().int(),
  amountService: z.number().int(),
  amountNpd: z.number().int(),
  amountNet: z.number().int(),
  debtRecoveredKop: z.number().int(),
  status: payoutStatus,
  workflowState,
  workflowAttempts: z.number().int(),
  workflowLastErrorCode: z.string().nullable(),
  workflowLastErrorMsg: z.string().nullable(),
  workflowStepStartedAt: dateTime().nullable(),
  holdCategory: PayoutHoldCategorySchema.nullable(),
  holdMs: z.number().int().nullable(),
  holdReasons: AdminPayoutHoldReasonsSchema.nullable(),
  holdNotificationSentAt: dateTime().nullable(),
  reserveAmount: z.number().int(),
  reservePct: z.number().int(),
  reserveReleaseAt: dateTime().nullable(),
  reserveReleasedAt: dateTime().nullable(),
  parentPayoutId: uuid().nullable(),
  tbankRegistryId: z.number().int().nullable(),
  tbankRecipientId: z.string().nullable(),
  payoutMethod: z.string(),
  payoutRef: z.string().nullable(),
  npdReceiptId: z.string().nullable(),
  npdReceiptUrl: z.string().nullable(),
  npdReceiptSkipReason: z.enum(["npd_lapsed", "missing_tax_snapshot"]).nullish(),
  npdStatusAtPayout: z.string().nullish(),
  settlementProvider: SettlementProviderSchema.nullable(),
  providerOperationRef: z.string().nullable(),
  sbpConsentRef: z.string().nullable(),
  sbpConsentExpiresAt: dateTime().nullable(),
  sbpConsentAmountKop: z.number().int().nullable(),
  sbpConsentAttempts: z.number().int(),
  sbpBankId: z.string().nullable().default(null),
  sbpBankName: z.string().nullable().default(null),
  isPartial: z.boolean(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
  reserveReleases: z.array(AdminReserveReleaseSchema),
  tapiCalls: z.array(AdminPayoutTApiCallSchema),
});
export type AdminPayoutDetailResponse = z.infer<typeof AdminPayoutDetailResponseSchema>;

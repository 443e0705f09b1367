import { z } from "zod";
import {
  count,
  dateTime,
  httpsUrl,
  kopecks,
  numberFromText,
  offsetDateTime,
  pageCursor,
  text,
  uuid,
} from "./common";
import { CustomerPartyKindSchema, PerformerTaxKindSchema } from "./shared";

/** The money that reaches a performer, and the credits for tasks that a performer let down. */

/** How far the marketplace trusts a performer decides how long it holds the money. */
export const PayoutHoldCategorySchema = z.enum([
  "trusted",
  "new_trusted",
  "standard",
  "new",
  "risky",
  "blocked",
]);
export type PayoutHoldCategory = z.infer<typeof PayoutHoldCategorySchema>;

export const ActivePayoutItemSchema = z.object({
  payoutId: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  status: z.string(),
  workflowState: z.string(),
  holdCategory: PayoutHoldCategorySchema.nullable(),
  holdMs: count().nullable(),
  amountKop: kopecks(),
  expectedAt: dateTime().nullable(),
  message: z.string().nullable(),
  isHeld: z.boolean(),
  createdAt: dateTime(),
});
export type ActivePayoutItem = z.infer<typeof ActivePayoutItemSchema>;

export const GetActivePayoutsResponseSchema = z.object({ items: z.array(ActivePayoutItemSchema) });
export type GetActivePayoutsResponse = z.infer<typeof GetActivePayoutsResponseSchema>;

export const GetPayoutsHistoryQuerySchema = z.object({
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: pageCursor().optional(),
});
export type GetPayoutsHistoryQuery = z.infer<typeof GetPayoutsHistoryQuerySchema>;

export const PayoutHistoryItemSchema = z.object({
  payoutId: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  amountKop: kopecks(),
  status: z.enum(["completed", "failed", "cancelled"]),
  createdAt: dateTime(),
  paidAt: dateTime().nullable(),
});
export type PayoutHistoryItem = z.infer<typeof PayoutHistoryItemSchema>;

export const GetPayoutsHistoryResponseSchema = z.object({
  items: z.array(PayoutHistoryItemSchema),
  nextCursor: z.string().nullable(),
});
export type GetPayoutsHistoryResponse = z.infer<typeof GetPayoutsHistoryResponseSchema>;

export const PayoutFailureCodeSchema = z.enum([
  "PAYOUT_BLOCKED_SELFIE_PENDING",
  "PAYOUT_BLOCKED_FAST_CYCLE",
  "HOLD_BLOCKED",
  "CHARGEBACK",
  "CHARGEBACK_DURING_FLIGHT",
  "CHARGEBACK_AFTER_COMPLETION",
  "ADMIN_CANCELLED",
  "manual_rejected_by_admin",
  "fast_cycle_block",
  "UNKNOWN",
]);
export type PayoutFailureCode = z.infer<typeof PayoutFailureCodeSchema>;

/** Brings any code of the payment side within those that a payout's detail may carry. */
export function sanitizeFailureCode(code: string | null): PayoutFailureCode | null {
  if (code === null) return null;
  return PayoutFailureCodeSchema.safeParse(code).data ?? "UNKNOWN";
}

export const PayoutDetailResponseSchema = z.object({
  customerPartyKind: CustomerPartyKindSchema.optional(),
  performerTaxKind: PerformerTaxKindSchema.nullish(),
  payoutId: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  taskDescription: z.string().nullable(),
  /** What reaches the performer: the task's price less the service fee. */
  amountKop: kopecks(),
  amountGrossKop: kopecks(),
  /** The tax that the performer pays later; it is not taken out of `amountKop`. */
  amountNpdKop: kopecks(),
  amountServiceKop: kopecks(),
  addressText: z.string(),
  addressDetails: z.string().nullable(),
  customerFirstName: z.string(),
  customerLastNameInitial: z.string(),
  scheduledDate: z.string(),
  scheduledTime: z.string(),
  taskCompletedAt: dateTime().nullable(),
  status: z.string(),
  holdCategory: PayoutHoldCategorySchema.nullable(),
  holdMs: count().nullable(),
  createdAt: dateTime(),
  expectedAt: dateTime().nullable(),
  paidAt: dateTime().nullable(),
  operationId: z.string().nullable(),
  receiptUrl: httpsUrl("URL должен использовать https://").nullable(),
  receiptNumber: z.string().nullable(),
  message: z.string().nullable(),
  failureCode: PayoutFailureCodeSchema.nullable(),
});
export type PayoutDetailResponse = z.infer<typeof PayoutDetailResponseSchema>;

/** A preview of how long the performer's next payout would be held. */
export const HoldPolicyResponseSchema = z.object({
  bestCaseCategory: PayoutHoldCategorySchema,
  holdHours: z.number().min(0).nullable(),
  explanation: text({ max: 500 }),
  /** How many more payouts may still count as "new_trusted", and up to which amount. */
  remainingNewTrustedSlots: count().nullable(),
  newTrustedMaxAmountKop: z.number().int().positive().nullable(),
  isPreview: z.literal(true),
  appliedZone: z.literal("default"),
});
export type HoldPolicyResponse = z.infer<typeof HoldPolicyResponseSchema>;

export const PayoutStatusToneSchema = z.enum(["positive", "neutral", "warning", "danger"]);
export type PayoutStatusTone = z.infer<typeof PayoutStatusToneSchema>;

export const PayoutStatusRowToneSchema = z.enum(["ok", "warn", "danger", "muted"]);
export type PayoutStatusRowTone = z.infer<typeof PayoutStatusRowToneSchema>;

export const PayoutStatusActionKindSchema = z.enum([
  "verify_identity",
  "register_smz",
  "selfie",
  "contact_support",
]);
export type PayoutStatusActionKind = z.infer<typeof PayoutStatusActionKindSchema>;

export const PayoutStatusRowSchema = z.object({
  label: z.string(),
  value: z.string(),
  tone: PayoutStatusRowToneSchema,
});
export type PayoutStatusRow = z.infer<typeof PayoutStatusRowSchema>;

export const PayoutStatusSectionSchema = z.object({
  key: z.enum(["payout", "holds", "account", "access"]),
  title: z.string(),
  rows: z.array(PayoutStatusRowSchema),
  note: z.string().nullable(),
});
export type PayoutStatusSection = z.infer<typeof PayoutStatusSectionSchema>;

export const PayoutStatusActionSchema = z.object({
  kind: PayoutStatusActionKindSchema,
  label: z.string(),
});
export type PayoutStatusAction = z.infer<typeof PayoutStatusActionSchema>;

/** A whole screen, built by the server and laid out in the order received. */
export const PayoutStatusResponseSchema = z.object({
  tone: PayoutStatusToneSchema,
  headline: z.string(),
  subheadline: z.string().nullable(),
  sections: z.array(PayoutStatusSectionSchema),
  actions: z.array(PayoutStatusActionSchema),
});
export type PayoutStatusResponse = z.infer<typeof PayoutStatusResponseSchema>;

const statementYear = () => z.number().int().min(2025).max(2099);
const statementMonth = () => z.number().int().min(1).max(12);

/** A month of a performer's income. The amounts are whole kopecks in decimal text. */
export const SettlementStatementSchema = z.object({
  id: uuid(),
  periodYear: statementYear(),
  periodMonth: statementMonth(),
  tasksCount: count(),
  grossKop: z.string(),
  serviceFeeKop: z.string(),
  reserveHeldKop: z.string(),
  debtRecoveredKop: z.string(),
  netKop: z.string(),
  generatedAt: offsetDateTime(),
});
export type SettlementStatement = z.infer<typeof SettlementStatementSchema>;

export const ListSettlementStatementsResponseSchema = z.object({
  items: z.array(SettlementStatementSchema),
});
export type ListSettlementStatementsResponse = z.infer<
  typeof ListSettlementStatementsResponseSchema
>;

export const GenerateSettlementStatementRequestSchema = z.object({
  year: statementYear(),
  month: statementMonth(),
});
export type GenerateSettlementStatementRequest = z.infer<
  typeof GenerateSettlementStatementRequestSchema
>;

export const DownloadSettlementStatementResponseSchema = z.object({
  downloadUrl: z.string(),
  expiresAt: offsetDateTime(),
});
export type DownloadSettlementStatementResponse = z.infer<
  typeof DownloadSettlementStatementResponseSchema
>;

const bankId = () => text({ min: 1, max: 16 });

/** A bank of the Faster Payments System (СБП). */
export const SbpBankSchema = z.object({ id: bankId(), name: text({ min: 1, max: 120 }) });
export type SbpBank = z.infer<typeof SbpBankSchema>;

export const SbpBanksResponseSchema = z.object({
  banks: z.array(SbpBankSchema),
  selected: SbpBankSchema.nullable(),
  selectedMissingFromList: z.boolean().default(false),
});
export type SbpBanksResponse = z.infer<typeof SbpBanksResponseSchema>;

export const SelectSbpBankRequestSchema = z.strictObject({ bankId: bankId() });
export type SelectSbpBankRequest = z.infer<typeof SelectSbpBankRequestSchema>;

export const SelectSbpBankResponseSchema = z.object({ selected: SbpBankSchema });
export type SelectSbpBankResponse = z.infer<typeof SelectSbpBankResponseSchema>;

/** What a customer gets when a task falls through because of the performer. */
export const ReplacementCreditSchema = z.object({
  id: uuid(),
  userId: uuid(),
  triggeredByTaskId: uuid(),
  /** The category code of the tasks that it may be redeemed on. */
  categoryId: z.string(),
  issuedAt: dateTime(),
  expiresAt: dateTime(),
  redeemedAt: dateTime().nullable(),
  redeemedForTaskId: uuid().nullable(),
  cancelledAt: dateTime().nullable(),
  cancelledReason: z.string().nullable(),
});
export type ReplacementCredit = z.infer<typeof ReplacementCreditSchema>;

export const ListReplacementCreditsResponseSchema = z.object({
  credits: z.array(ReplacementCreditSchema),
});
export type ListReplacementCreditsResponse = z.infer<typeof ListReplacementCreditsResponseSchema>;

/** The part of a request body that redeems a credit. */
export const UseReplacementCreditFragmentSchema = z.object({
  replacementCreditId: uuid().optional(),
});
export type UseReplacementCreditFragment = z.infer<typeof UseReplacementCreditFragmentSchema>;

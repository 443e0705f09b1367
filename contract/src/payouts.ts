/*
 * Describes a performer's payouts as zod schemas: the active list, the paged history, one payout
 * in detail, a preview of the hold and a status screen. The types are inferred from the schemas,
 * so a change to a schema changes its type too. Enums and row schemas stand above the responses
 * that contain them, because those use them as values while the module loads.
 * `sanitizeFailureCode` fits a free string to the closed list that the detail response accepts.
 */
import { z } from "zod";
import {
  count,
  dateTime,
  httpsUrl,
  kopecks,
  numberFromText,
  pageCursor,
  text,
  uuid,
} from "./common";
import { CustomerPartyKindSchema, PerformerTaxKindSchema } from "./shared";

/** The money that reaches a performer. */

/** How much the marketplace trusts a performer. This decides how long it holds the payouts. */
export const PayoutHoldCategorySchema = z.enum([
  "trusted",
  "new_trusted",
  "standard",
  "new",
  "risky",
  "blocked",
]);
export type PayoutHoldCategory = z.infer<typeof PayoutHoldCategorySchema>;

/**
 * `status` and `workflowState` take any string here, unlike the closed list in the history. A
 * nullable field must still be present: leaving out `expectedAt` fails the parse, null doesn't.
 */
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

/**
 * Query values arrive as text, so `limit` is converted before its range is checked: "50" is
 * accepted, "51" and "0" are refused. A missing limit becomes 20.
 */
export const GetPayoutsHistoryQuerySchema = z.object({
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: pageCursor().optional(),
});
/**
 * The type describes the query after parsing: `limit` is always a number because the default has
 * filled it in, while `cursor` may be undefined.
 */
export type GetPayoutsHistoryQuery = z.infer<typeof GetPayoutsHistoryQuerySchema>;

/**
 * Only three statuses fit. One item with another status fails the parse of the whole history page,
 * not just of that item.
 */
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

/**
 * Codes are matched exactly, including their case. Removing one makes `sanitizeFailureCode` answer
 * "UNKNOWN" for it, and makes `PayoutDetailResponseSchema` refuse it.
 */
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

/** Replaces a code that `PayoutFailureCodeSchema` doesn't list with "UNKNOWN". */
export function sanitizeFailureCode(code: string | null): PayoutFailureCode | null {
  // Null means that there is no code. Without this line it would fail the parse below and come out
  // as "UNKNOWN".
  if (code === null) return null;
  // `safeParse` doesn't throw. For "chargeback" it fails, `data` is undefined and the fallback
  // applies; for "CHARGEBACK" `data` is the code itself.
  return PayoutFailureCodeSchema.safeParse(code).data ?? "UNKNOWN";
}

/**
 * The amounts are checked one by one and never against each other. `failureCode` takes only a
 * listed code or null, so a raw code has to pass through `sanitizeFailureCode` first, or the whole
 * detail fails to parse.
 */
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

/**
 * The tone of the whole screen. Rows have their own scale below, and "danger" is the only word
 * that the two share, so a tone can't be handed from one to the other unchanged.
 */
export const PayoutStatusToneSchema = z.enum(["positive", "neutral", "warning", "danger"]);
export type PayoutStatusTone = z.infer<typeof PayoutStatusToneSchema>;

export const PayoutStatusRowToneSchema = z.enum(["ok", "warn", "danger", "muted"]);
export type PayoutStatusRowTone = z.infer<typeof PayoutStatusRowToneSchema>;

/**
 * A reader that parses with this list refuses the whole screen when it meets an unlisted kind, so
 * it has to know a new kind before one is sent.
 */
export const PayoutStatusActionKindSchema = z.enum([
  "verify_identity",
  "register_smz",
  "selfie",
  "contact_support",
]);
export type PayoutStatusActionKind = z.infer<typeof PayoutStatusActionKindSchema>;

/**
 * `value` is text, so numbers and dates must be formatted before they are put in a row.
 */
export const PayoutStatusRowSchema = z.object({
  label: z.string(),
  value: z.string(),
  tone: PayoutStatusRowToneSchema,
});
export type PayoutStatusRow = z.infer<typeof PayoutStatusRowSchema>;

/**
 * `rows` may be empty, and the schema neither demands all four keys nor forbids a repeated one.
 */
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

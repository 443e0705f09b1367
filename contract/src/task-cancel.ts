import { z } from "zod";
import { count, dateTime, numberFromText, offsetDateTime, pageCursor, text, uuid } from "./common";
import { CancellationTypeSchema } from "./shared";

export const PerformerCancellationReasonCodeSchema = z.enum([
  "emergency",
  "schedule_conflict",
  "task_mismatch",
  "location_issue",
  "customer_unreachable",
  "changed_mind",
  "other",
]);
export type PerformerCancellationReasonCode = z.infer<typeof PerformerCancellationReasonCodeSchema>;

/** Recorded when the marketplace itself takes a performer off a task. */
export const SYSTEM_CANCELLATION_REASON_CODES = ["selfie_check_failed"] as const;

export const CustomerCancellationReasonSchema = z.enum([
  "manual",
  "cancelled_due_to_performer_no_show",
]);
export type CustomerCancellationReason = z.infer<typeof CustomerCancellationReasonSchema>;

export const CustomerCancelReasonCodeSchema = z.enum([
  "no_longer_needed",
  "found_offplatform",
  "performer_unresponsive",
  "rescheduled",
  "changed_mind",
  "other",
]);
export type CustomerCancelReasonCode = z.infer<typeof CustomerCancelReasonCodeSchema>;

/** The reason "other" needs a comment. */
const isExplained = (code: string | undefined, words: string | undefined) =>
  code !== "other" || (words !== undefined && words.length >= 3);
const UNEXPLAINED = "При причине «Другое» укажите комментарий (не короче 3 символов)";

/** The performer withdraws. */
export const CancelTaskRequestSchema = z
  .object({
    reasonCode: PerformerCancellationReasonCodeSchema.optional(),
    reason: text({ trim: true, max: 200 }).optional(),
  })
  .refine(({ reasonCode, reason }) => isExplained(reasonCode, reason), {
    path: ["reason"],
    message: UNEXPLAINED,
  })
  .default({});
export type CancelTaskRequest = z.infer<typeof CancelTaskRequestSchema>;

export const CancelTaskResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("published"),
  cancellationType: CancellationTypeSchema,
  riskDelta: count(),
  /** Negative once the task should have started. */
  minutesToStart: z.number().int(),
  replacementCreditIssued: z.boolean(),
});
export type CancelTaskResponse = z.infer<typeof CancelTaskResponseSchema>;

/** The `details` of an error "CANCELLATION_LIMIT_EXCEEDED". Any of them may be missing. */
export const CancellationLimitDetailsSchema = z.object({
  cancellationType: CancellationTypeSchema.optional().catch(undefined),
  /** The period that the limit counts in. */
  scope: z.enum(["day", "month"]).optional().catch(undefined),
  limit: count().catch(0),
  windowDays: count().catch(0),
  /** When the performer may withdraw again. */
  retryAfterAt: offsetDateTime().nullish().catch(undefined),
});
export type CancellationLimitDetails = z.infer<typeof CancellationLimitDetailsSchema>;

export const CancelByCustomerRequestSchema = z
  .object({
    reason: CustomerCancellationReasonSchema,
    reasonCode: CustomerCancelReasonCodeSchema.optional(),
    comment: text({ trim: true, max: 500 }).optional(),
  })
  .refine(({ reasonCode, comment }) => isExplained(reasonCode, comment), {
    path: ["comment"],
    message: UNEXPLAINED,
  });
export type CancelByCustomerRequest = z.infer<typeof CancelByCustomerRequestSchema>;

export const CancelByCustomerResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("cancelled_by_customer"),
  reason: CustomerCancellationReasonSchema,
  replacementCreditIssued: z.boolean(),
});
export type CancelByCustomerResponse = z.infer<typeof CancelByCustomerResponseSchema>;

// The performer's history of withdrawals

export const GetMyCancellationsQuerySchema = z.object({
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: pageCursor().optional(),
});
export type GetMyCancellationsQuery = z.infer<typeof GetMyCancellationsQuerySchema>;

/** One withdrawal of the performer from a task. */
export const MyCancellationItemSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  cancelledAt: dateTime(),
  /** Negative when the performer withdrew after the start. */
  minutesToStart: z.number().int(),
  cancellationType: CancellationTypeSchema,
  /** How much the withdrawal added to the performer's risk score. */
  riskScoreDelta: count(),
  /** The performer's reason or the platform's, such as "selfie_check_failed". */
  reasonCode: z.string().nullable(),
  note: z.string().nullable(),
  category: z.string(),
});
export type MyCancellationItem = z.infer<typeof MyCancellationItemSchema>;

export const GetMyCancellationsResponseSchema = z.object({
  items: z.array(MyCancellationItemSchema),
  nextCursor: z.string().nullable(),
});
export type GetMyCancellationsResponse = z.infer<typeof GetMyCancellationsResponseSchema>;

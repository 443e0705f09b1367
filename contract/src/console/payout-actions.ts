import { z } from "zod";
import { count, dateTime, text, uuid } from "../common";
import { PayoutHoldCategorySchema } from "../payouts";

/** What an operator does to one payout, and why the server may refuse it. */

const withReason = z.object({ reason: text({ trim: true, min: 20, max: 500 }) });

export const AdminReleasePayoutRequestSchema = withReason;
export type AdminReleasePayoutRequest = z.infer<typeof AdminReleasePayoutRequestSchema>;

export const AdminReleasePayoutResponseSchema = z.object({
  payoutId: uuid(),
  taskId: uuid(),
  previousWorkflowState: z.enum([
    "escalated",
    "pending",
    "selfie_pending_hold",
    "selfie_failed_hold",
  ]),
  workflowState: z.literal("pending"),
  releasedAt: dateTime(),
});
export type AdminReleasePayoutResponse = z.infer<typeof AdminReleasePayoutResponseSchema>;

export const AdminReleasePayoutConflictErrorSchema = z.object({
  error: z.enum(["ALREADY_COMPLETED", "WORKFLOW_IN_PROGRESS"]),
  payoutId: uuid(),
  workflowState: z.string(),
  message: z.string(),
});
export type AdminReleasePayoutConflictError = z.infer<typeof AdminReleasePayoutConflictErrorSchema>;

export const AdminCancelPayoutRequestSchema = withReason;
export type AdminCancelPayoutRequest = z.infer<typeof AdminCancelPayoutRequestSchema>;

export const AdminCancelPayoutResponseSchema = z.object({
  payoutId: uuid(),
  taskId: uuid(),
  previousWorkflowState: z.string(),
  workflowState: z.literal("completed"),
  status: z.literal("failed"),
  cancelledAt: dateTime(),
});
export type AdminCancelPayoutResponse = z.infer<typeof AdminCancelPayoutResponseSchema>;

export const AdminRetryPayoutRequestSchema = withReason;
export type AdminRetryPayoutRequest = z.infer<typeof AdminRetryPayoutRequestSchema>;

export const AdminRetryPayoutResponseSchema = z.object({
  payoutId: uuid(),
  taskId: uuid(),
  workflowState: z.literal("pending"),
  status: z.literal("pending"),
  retriedAt: dateTime(),
});
export type AdminRetryPayoutResponse = z.infer<typeof AdminRetryPayoutResponseSchema>;

/** An operator can't block a performer by changing a payout. */
const assignableCategory = PayoutHoldCategorySchema.exclude(["blocked"]);

export const AdminChangePayoutHoldCategoryRequestSchema = z.object({
  holdCategory: assignableCategory,
  ...withReason.shape,
});
export type AdminChangePayoutHoldCategoryRequest = z.infer<
  typeof AdminChangePayoutHoldCategoryRequestSchema
>;

export const AdminChangePayoutHoldCategoryResponseSchema = z.object({
  payoutId: uuid(),
  taskId: uuid(),
  previousHoldCategory: z.string().nullable(),
  holdCategory: assignableCategory,
  holdMs: count(),
  workflowState: z.literal("pending"),
  changedAt: dateTime(),
});
export type AdminChangePayoutHoldCategoryResponse = z.infer<
  typeof AdminChangePayoutHoldCategoryResponseSchema
>;

export const AdminPayoutActionConflictErrorSchema = z.object({
  error: z.enum([
    "ALREADY_COMPLETED_SUCCESS",
    "NOT_TERMINAL_FAILURE",
    "WORKFLOW_IN_PROGRESS",
    "WORKFLOW_STATE_NOT_ELIGIBLE",
  ]),
  payoutId: uuid(),
  workflowState: z.string(),
  status: z.string(),
  message: z.string(),
});
export type AdminPayoutActionConflictError = z.infer<typeof AdminPayoutActionConflictErrorSchema>;

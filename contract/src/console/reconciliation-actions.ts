import { z } from "zod";
import { count, text, uuid } from "../common";
import { jsonObject } from "./common";
import { ReconciliationIssueSchema } from "./reconciliation";

/** What an operator can do about a discrepancy, for one issue or for many at once. */

/** An input that an action asks for. */
export const ReconActionFieldSchema = z.object({
  name: text({ min: 1 }),
  label: text({ min: 1 }),
  placeholder: z.string().optional(),
  required: z.boolean(),
});
export type ReconActionField = z.infer<typeof ReconActionFieldSchema>;

export const ReconActionDescriptorSchema = z.object({
  id: text({ min: 1 }),
  title: text({ min: 1 }),
  description: z.string(),
  actionClass: z.enum(["check", "repair", "money"]),
  requiresStepUp: z.boolean(),
  fields: z.array(ReconActionFieldSchema).default([]),
  hasPreview: z.boolean().default(false),
  globalEffect: z.boolean().default(false),
});
export type ReconActionDescriptor = z.infer<typeof ReconActionDescriptorSchema>;

export const ReconciliationIssueDetailSchema = ReconciliationIssueSchema.extend({
  availableActions: z.array(ReconActionDescriptorSchema).default([]),
});
export type ReconciliationIssueDetail = z.infer<typeof ReconciliationIssueDetailSchema>;

export const ReconActionPreviewResponseSchema = z.object({
  actionId: z.string(),
  summary: z.string(),
});
export type ReconActionPreviewResponse = z.infer<typeof ReconActionPreviewResponseSchema>;

export const RunReconActionResponseSchema = z.object({
  actionId: z.string(),
  resolved: z.boolean(),
  summary: z.string(),
  details: jsonObject(),
});
export type RunReconActionResponse = z.infer<typeof RunReconActionResponseSchema>;

/** The largest number of issues in one bulk action. */
export const RECON_BULK_MAX = 25;

export const BulkReconActionRequestSchema = z.object({
  issueIds: z.array(uuid()).min(1).max(RECON_BULK_MAX),
});
export type BulkReconActionRequest = z.infer<typeof BulkReconActionRequestSchema>;

export const BulkReconActionItemSchema = z.object({
  issueId: uuid(),
  outcome: z.enum(["done", "skipped", "failed"]),
  resolved: z.boolean(),
  summary: z.string(),
});
export type BulkReconActionItem = z.infer<typeof BulkReconActionItemSchema>;

export const BulkReconActionResponseSchema = z.object({
  actionId: z.string(),
  total: count(),
  done: count(),
  resolved: count(),
  failed: count(),
  skipped: count(),
  aborted: z.boolean(),
  items: z.array(BulkReconActionItemSchema),
});
export type BulkReconActionResponse = z.infer<typeof BulkReconActionResponseSchema>;

// Actions with a request of their own

export const RollbackPayoutActionRequestSchema = z.object({
  failReason: text({ trim: true, min: 1, max: 200 }),
});
export type RollbackPayoutActionRequest = z.infer<typeof RollbackPayoutActionRequestSchema>;

export const CancelExpiredTaskActionRequestSchema = z.strictObject({});
export type CancelExpiredTaskActionRequest = z.infer<typeof CancelExpiredTaskActionRequestSchema>;

export const ChargePlatformDebtActionRequestSchema = z.object({
  performerId: uuid(),
  amountKop: z.number().int().positive(),
});
export type ChargePlatformDebtActionRequest = z.infer<typeof ChargePlatformDebtActionRequestSchema>;

export const ReconciliationActionResponseSchema = z.object({
  issue: ReconciliationIssueSchema,
  performed: z.string(),
});
export type ReconciliationActionResponse = z.infer<typeof ReconciliationActionResponseSchema>;

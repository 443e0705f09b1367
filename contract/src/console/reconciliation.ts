import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { jsonObject, pageLimit, trueUnlessEmpty } from "./common";

/** Discrepancies between the marketplace's books and those of the banks and registers. */

/** Where a discrepancy arose. */
export const RECON_CONTOURS = ["tkassa", "tapi", "moneta", "fiscal", "account", "other"] as const;

export type ReconContour = (typeof RECON_CONTOURS)[number];

export const RECON_CONTOUR_TITLES: Record<ReconContour, string> = {
  tkassa: "Т-Касса",
  tapi: "Выплаты T-API",
  moneta: "МОНЕТА",
  fiscal: "Касса 54-ФЗ",
  account: "Сверка счёта",
  other: "Прочее",
};

/** The contour that an issue's kind belongs to. */
export function reconContourOf(kind: string): ReconContour {
  if (kind.startsWith("moneta_")) return "moneta";
  if (kind.startsWith("settlement_")) return "account";
  if (kind.startsWith("fiscal_")) return "fiscal";
  if (kind.startsWith("tkassa_") || kind === "refund_completed_without_payment_ref") {
    return "tkassa";
  }
  if (kind.startsWith("tapi_") || kind.startsWith("payout_completed_without")) return "tapi";
  return "other";
}

export const ReconciliationIssueStatusSchema = z.enum([
  "open",
  "investigating",
  "resolved",
  "wont_fix",
]);
export type ReconciliationIssueStatus = z.infer<typeof ReconciliationIssueStatusSchema>;

export const ReconciliationIssueSchema = z.object({
  id: uuid(),
  kind: text({ min: 1, max: 40 }),
  taskId: uuid().nullable(),
  paymentId: z.string().nullable(),
  expected: jsonObject(),
  actual: jsonObject(),
  status: ReconciliationIssueStatusSchema,
  detectedAt: dateTime(),
  resolvedAt: dateTime().nullable(),
  resolvedBy: uuid().nullable(),
  notes: z.string().nullable(),
});
export type ReconciliationIssue = z.infer<typeof ReconciliationIssueSchema>;

export const ListReconciliationIssuesQuerySchema = z.object({
  status: ReconciliationIssueStatusSchema.optional(),
  unresolved: trueUnlessEmpty().optional(),
  kind: text({ min: 1, max: 40 }).optional(),
  contour: z.enum(RECON_CONTOURS).optional(),
  taskId: uuid().optional(),
  limit: pageLimit(200, 50),
  before: dateTime().optional(),
  beforeId: uuid().optional(),
});
export type ListReconciliationIssuesQuery = z.infer<typeof ListReconciliationIssuesQuerySchema>;

/** Identifies the last issue of a page. Send both fields in the query for the next page. */
export const NextCursorSchema = z.object({ before: dateTime(), beforeId: uuid() });
export type NextCursor = z.infer<typeof NextCursorSchema>;

export const ListReconciliationIssuesResponseSchema = z.object({
  items: z.array(ReconciliationIssueSchema),
  hasMore: z.boolean(),
  nextCursor: NextCursorSchema.nullable(),
});
export type ListReconciliationIssuesResponse = z.infer<
  typeof ListReconciliationIssuesResponseSchema
>;

export const ResolveReconciliationIssueRequestSchema = z.object({
  note: text({ trim: true, min: 1, max: 500, message: { short: "Заполните комментарий" } }),
  outcome: z.enum(["resolved", "wont_fix"]).default("resolved"),
});
export type ResolveReconciliationIssueRequest = z.infer<
  typeof ResolveReconciliationIssueRequestSchema
>;

export const ResolveReconciliationIssueResponseSchema = z.object({
  id: uuid(),
  status: ReconciliationIssueStatusSchema,
  resolvedAt: dateTime(),
  resolvedBy: uuid(),
});
export type ResolveReconciliationIssueResponse = z.infer<
  typeof ResolveReconciliationIssueResponseSchema
>;

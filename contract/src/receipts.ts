import { z } from "zod";
import { dateTime, kopecks, numberFromText, pageCursor, uuid, webUrl } from "./common";
import { CustomerDocumentsPeriodSchema, ServiceActSummarySchema } from "./service-acts";

/** Tax receipts of performers and cash-register receipts of customers. */

export const HttpUrlSchema = webUrl("Ссылка должна быть http(s) URL");
export type HttpUrl = z.infer<typeof HttpUrlSchema>;

const pageSize = (usual: number) => numberFromText(z.number().int().min(1).max(100)).default(usual);

/* Receipts of the professional-income tax (НПД), one for each payout. */

export const NpdReceiptTierSchema = z.enum(["T0", "T1", "T2"]);
export type NpdReceiptTier = z.infer<typeof NpdReceiptTierSchema>;

export const NpdReceiptStatusSchema = z.enum([
  "registering",
  /** The performer has to make the receipt in «Мой налог», and then confirm it here. */
  "awaiting_self",
  "self_confirmed",
  "registered",
  "cancelled",
  "failed",
]);
export type NpdReceiptStatus = z.infer<typeof NpdReceiptStatusSchema>;

export const NpdIncomeTypeSchema = z.enum(["FROM_INDIVIDUAL", "FROM_LEGAL_ENTITY"]);
export type NpdIncomeType = z.infer<typeof NpdIncomeTypeSchema>;

export const NpdReceiptViewSchema = z.object({
  id: uuid(),
  payoutId: uuid(),
  status: NpdReceiptStatusSchema,
  tier: NpdReceiptTierSchema,
  incomeType: NpdIncomeTypeSchema,
  /** Known when the buyer is a business. */
  buyerInn: z.string().nullish(),
  buyerName: z.string().nullish(),
  amountKop: kopecks(),
  printUrl: HttpUrlSchema.nullable(),
  createdAt: dateTime(),
  registeredAt: dateTime().nullable(),
});
export type NpdReceiptView = z.infer<typeof NpdReceiptViewSchema>;

/** Null: the payout has no receipt. */
export const NpdReceiptForPayoutResponseSchema = z.object({
  receipt: NpdReceiptViewSchema.nullable(),
});
export type NpdReceiptForPayoutResponse = z.infer<typeof NpdReceiptForPayoutResponseSchema>;

export const NpdReceiptsListResponseSchema = z.object({ receipts: z.array(NpdReceiptViewSchema) });
export type NpdReceiptsListResponse = z.infer<typeof NpdReceiptsListResponseSchema>;

export const NpdReceiptConfirmSelfRequestSchema = z.object({ printUrl: HttpUrlSchema.optional() });
export type NpdReceiptConfirmSelfRequest = z.infer<typeof NpdReceiptConfirmSelfRequestSchema>;

export const NpdReceiptConfirmSelfResponseSchema = z.object({ receipt: NpdReceiptViewSchema });
export type NpdReceiptConfirmSelfResponse = z.infer<typeof NpdReceiptConfirmSelfResponseSchema>;

export const CustomerNpdReceiptSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  amountKop: kopecks(),
  printUrl: HttpUrlSchema,
  issuedAt: dateTime(),
});
export type CustomerNpdReceipt = z.infer<typeof CustomerNpdReceiptSchema>;

export const CustomerNpdReceiptsResponseSchema = z.object({
  receipts: z.array(CustomerNpdReceiptSchema),
});
export type CustomerNpdReceiptsResponse = z.infer<typeof CustomerNpdReceiptsResponseSchema>;

export const CustomerNpdReceiptsQuerySchema = z.object({
  taskId: uuid().optional(),
  period: CustomerDocumentsPeriodSchema.default("all"),
  limit: pageSize(50),
});
export type CustomerNpdReceiptsQuery = z.infer<typeof CustomerNpdReceiptsQuerySchema>;

/* The customer's cash-register receipts. */

export const FiscalReceiptStageSchema = z.enum([
  "full_settlement",
  "refund",
  "chargeback_refund",
  "chargeback_reversal",
  "prepayment",
  "refund_prepayment",
]);
export type FiscalReceiptStage = z.infer<typeof FiscalReceiptStageSchema>;

export const REFUND_FISCAL_STAGES: readonly FiscalReceiptStage[] = [
  "refund",
  "chargeback_refund",
  "refund_prepayment",
];

export const isRefundFiscalStage = (stage: string): boolean =>
  REFUND_FISCAL_STAGES.some((refund) => refund === stage);

export const FiscalReceiptStatusSchema = z.enum(["pending", "accepted", "punched", "confirmed"]);
export type FiscalReceiptStatus = z.infer<typeof FiscalReceiptStatusSchema>;

export const CustomerFiscalReceiptKindSchema = z.enum(["all", "income", "refund"]);
export type CustomerFiscalReceiptKind = z.infer<typeof CustomerFiscalReceiptKindSchema>;

export const CustomerFiscalReceiptSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  serviceAct: ServiceActSummarySchema.nullish(),
  stage: FiscalReceiptStageSchema,
  amountKop: z.number().int().positive(),
  status: FiscalReceiptStatusSchema,
  receiptUrl: z.string().nullable(),
  punchedAt: dateTime().nullable(),
  createdAt: dateTime(),
});
export type CustomerFiscalReceipt = z.infer<typeof CustomerFiscalReceiptSchema>;

export const CustomerFiscalReceiptsResponseSchema = z.object({
  receipts: z.array(CustomerFiscalReceiptSchema),
  nextCursor: z.string().nullable(),
});
export type CustomerFiscalReceiptsResponse = z.infer<typeof CustomerFiscalReceiptsResponseSchema>;

export const CustomerFiscalReceiptsQuerySchema = z.object({
  taskId: uuid().optional(),
  kind: CustomerFiscalReceiptKindSchema.default("all"),
  period: CustomerDocumentsPeriodSchema.default("all"),
  cursor: pageCursor().optional(),
  limit: pageSize(20),
});
export type CustomerFiscalReceiptsQuery = z.infer<typeof CustomerFiscalReceiptsQuerySchema>;

import { z } from "zod";
import { dateTime } from "../common";
import { readLink } from "./links";
import { TBankCorrelationIdSchema } from "./payout-operations";
import { TBankAmountStringSchema, TBankIncomeTypeSchema } from "./payout-registries";

/** The tax receipts of a paid registry's items. */

export const TBankGetReceiptsRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
  paymentRegistryId: z.number().int().positive(),
});
export type TBankGetReceiptsRequest = z.infer<typeof TBankGetReceiptsRequestSchema>;

export const TBankGetReceiptsResultRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
});
export type TBankGetReceiptsResultRequest = z.infer<typeof TBankGetReceiptsResultRequestSchema>;

const isHttpsReceiptUrl = (url: string) =>
  ["https:", "http:"].includes(readLink(url)?.protocol ?? "");

export const TBankReceiptSchema = z.object({
  recipientId: z.string(),
  documentNumber: z.string(),
  receiptId: z.string(),
  receiptUrl: z
    .url()
    .refine(isHttpsReceiptUrl, "receiptUrl должен использовать http или https scheme"),
  createdAt: dateTime(),
  amount: TBankAmountStringSchema,
  incomeType: TBankIncomeTypeSchema,
});
export type TBankReceipt = z.infer<typeof TBankReceiptSchema>;

export const TBankGetReceiptsResultResponseSchema = z.discriminatedUnion("status", [
  z.object({ status: z.literal("IN_PROGRESS") }),
  z.object({ status: z.literal("FINISHED"), receipts: z.array(TBankReceiptSchema) }),
  z.object({ status: z.literal("ERROR"), error: z.string() }),
]);
export type TBankGetReceiptsResultResponse = z.infer<typeof TBankGetReceiptsResultResponseSchema>;

import { z } from "zod";
import { dateTime, text } from "../common";
import {
  TBankAsyncStatusSchema,
  TBankCorrelationIdSchema,
  TBankErrorSchema,
} from "./payout-operations";

/** A payment registry is a list of payouts. It is created, submitted and paid as a whole. */

/** Rubles and kopecks, as in "1500.00". */
export const TBankAmountStringSchema = z.string().regex(/^\d+\.\d{2}$/);
export type TBankAmountString = z.infer<typeof TBankAmountStringSchema>;

/** Who pays the performer. The tax service needs this. */
export const TBankIncomeTypeSchema = z.enum(["FROM_INDIVIDUAL", "FROM_LEGAL_ENTITY"]);
export type TBankIncomeType = z.infer<typeof TBankIncomeTypeSchema>;
/** The income type of the marketplace's own payouts. */
export const QUORVEL_INCOME_TYPE = "FROM_LEGAL_ENTITY" satisfies TBankIncomeType;

const registryId = () => z.number().int().positive();
const ofRegistry = { correlationId: TBankCorrelationIdSchema, paymentRegistryId: registryId() };

export const TBankRegistryItemSchema = z.object({
  recipientId: z.string(),
  amount: TBankAmountStringSchema,
  description: text({ max: 140 }),
  taxHolding: z.boolean().default(true),
  incomeType: TBankIncomeTypeSchema,
});
export type TBankRegistryItem = z.infer<typeof TBankRegistryItemSchema>;

export const TBankCreatePaymentRegistryRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
  /** Whether one wrong item refuses the registry. */
  registryCreateType: z.enum(["STRICT", "IGNORE_ERRORS"]).default("STRICT"),
  items: z.array(TBankRegistryItemSchema).min(1),
});
export type TBankCreatePaymentRegistryRequest = z.infer<
  typeof TBankCreatePaymentRegistryRequestSchema
>;

export const TBankCreatePaymentRegistryResultRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
});
export type TBankCreatePaymentRegistryResultRequest = z.infer<
  typeof TBankCreatePaymentRegistryResultRequestSchema
>;

export const TBankCreatePaymentRegistryResultResponseSchema = z.discriminatedUnion("status", [
  z.object({ status: z.literal("QUEUED") }),
  z.object({ status: z.literal("CREATED"), paymentRegistryId: registryId() }),
  z.object({ status: z.literal("ERROR"), errors: z.array(TBankErrorSchema) }),
]);
export type TBankCreatePaymentRegistryResultResponse = z.infer<
  typeof TBankCreatePaymentRegistryResultResponseSchema
>;

export const TBankSubmitPaymentRegistryRequestSchema = z.object(ofRegistry);
export type TBankSubmitPaymentRegistryRequest = z.infer<
  typeof TBankSubmitPaymentRegistryRequestSchema
>;

export const TBankSubmitPaymentRegistryResultRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
});
export type TBankSubmitPaymentRegistryResultRequest = z.infer<
  typeof TBankSubmitPaymentRegistryResultRequestSchema
>;

export const TBankSubmitPaymentRegistryResultResponseSchema = z.discriminatedUnion("status", [
  z.object({ status: z.literal("IN_PROGRESS") }),
  z.object({ status: z.literal("ACCEPTED") }),
  z.object({
    status: z.literal("ERROR"),
    errors: z.array(TBankErrorSchema).optional(),
    paymentErrors: z
      .array(z.object({ recipientId: z.string(), code: z.string(), message: z.string() }))
      .optional(),
  }),
]);
export type TBankSubmitPaymentRegistryResultResponse = z.infer<
  typeof TBankSubmitPaymentRegistryResultResponseSchema
>;

export const TBankPayPaymentRegistryRequestSchema = z.object(ofRegistry);
export type TBankPayPaymentRegistryRequest = z.infer<typeof TBankPayPaymentRegistryRequestSchema>;

export const TBankPayPaymentRegistryResponseSchema = z.object(ofRegistry);
export type TBankPayPaymentRegistryResponse = z.infer<typeof TBankPayPaymentRegistryResponseSchema>;

export const TBankPayPaymentRegistryResultRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
});
export type TBankPayPaymentRegistryResultRequest = z.infer<
  typeof TBankPayPaymentRegistryResultRequestSchema
>;

/** The only schema here that also keeps fields that it doesn't list. */
export const TBankPayPaymentRegistryResultResponseSchema = z.looseObject({
  correlationId: TBankCorrelationIdSchema,
  status: TBankAsyncStatusSchema.optional(),
});
export type TBankPayPaymentRegistryResultResponse = z.infer<
  typeof TBankPayPaymentRegistryResultResponseSchema
>;

export const TBankRegistryStatusSchema = z.enum([
  "ACCEPTED",
  "EXECUTED",
  "PART_EXEC",
  "REJECTED",
  "CANCELLED",
  "DELETED",
]);
export type TBankRegistryStatus = z.infer<typeof TBankRegistryStatusSchema>;

export const TBankPaymentItemStatusSchema = z.enum(["EXECUTED", "REJECTED", "IN_PROGRESS"]);
export type TBankPaymentItemStatus = z.infer<typeof TBankPaymentItemStatusSchema>;

export const TBankGetPaymentRegistryInfoRequestSchema = z.object({
  paymentRegistryId: registryId(),
});
export type TBankGetPaymentRegistryInfoRequest = z.infer<
  typeof TBankGetPaymentRegistryInfoRequestSchema
>;

export const TBankGetPaymentRegistryInfoResponseSchema = z.object({
  paymentRegistryId: registryId(),
  status: TBankRegistryStatusSchema,
  createdAt: dateTime().optional(),
  submittedAt: dateTime().optional(),
  executedAt: dateTime().optional(),
  items: z.array(
    z.object({
      recipientId: z.string(),
      amount: TBankAmountStringSchema,
      status: TBankPaymentItemStatusSchema,
      documentNumber: z.string().optional(),
    }),
  ),
});
export type TBankGetPaymentRegistryInfoResponse = z.infer<
  typeof TBankGetPaymentRegistryInfoResponseSchema
>;

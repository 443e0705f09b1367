import { z } from "zod";
import { text } from "../common";
import { monetaListOf, operatorId } from "./moneta-fields";

/** Invoices, payments and refunds at the payment operator. Field names are the operator's own. */

/** Rubles and kopecks. */
export const MonetaAmountSchema = z.string().regex(/^\d+\.\d{2}$/, 'amount: ожидается "123.45"');
export type MonetaAmount = z.infer<typeof MonetaAmountSchema>;

/** An amount in an answer, which the operator sends as text or as a number. */
export const MonetaAmountLikeSchema = z.union([text({ min: 1 }), z.number()]);
export type MonetaAmountLike = z.infer<typeof MonetaAmountLikeSchema>;

export const MonetaTransactionIdSchema = operatorId();
export type MonetaTransactionId = z.infer<typeof MonetaTransactionIdSchema>;
export const MonetaAccountIdSchema = operatorId();
export type MonetaAccountId = z.infer<typeof MonetaAccountIdSchema>;

export const MonetaOperationStatusSchema = z.enum([
  "CREATED",
  "INPROGRESS",
  "TAKENOUT",
  "FROZEN",
  "TAKENIN_NOTSENT",
  "SUCCEED",
  "CANCELED",
]);
export type MonetaOperationStatus = z.infer<typeof MonetaOperationStatusSchema>;

/** The keys of the attributes that the marketplace sets or reads. */
export const MONETA_ATTRIBUTE_KEYS = {
  authorizeOnly: "AUTHORIZEONLY",
  parentId: "PARENTID",
  sourceTariffMultiplier: "SOURCETARIFFMULTIPLIER",
  paymentToken: "PAYMENTTOKEN",
  sbpOperationId: "SECUREDFIELD:unsBo_79",
  wirePaymentPurpose: "WIREPAYMENTPURPOSE",
} as const;
/** The value of `paymentToken` that asks for a token. */
export const MONETA_PAYMENT_TOKEN_REQUEST = "request";

export const MonetaKeyValueAttributeSchema = z.object({ key: text({ min: 1 }), value: z.string() });
export type MonetaKeyValueAttribute = z.infer<typeof MonetaKeyValueAttributeSchema>;

export const MonetaOperationInfoSchema = z.object({
  attribute: z.array(MonetaKeyValueAttributeSchema),
});
export type MonetaOperationInfo = z.infer<typeof MonetaOperationInfoSchema>;

export const MonetaOperationResultSchema = z.object({
  id: MonetaTransactionIdSchema.optional(),
  transaction: MonetaTransactionIdSchema.optional(),
  status: MonetaOperationStatusSchema.optional(),
  clientTransaction: z.string().optional(),
  dateTime: z.string().optional(),
  attribute: monetaListOf(MonetaKeyValueAttributeSchema).optional(),
});
export type MonetaOperationResult = z.infer<typeof MonetaOperationResultSchema>;

/** The marketplace's own key of an operation. */
const clientTransaction = () => text({ min: 1, max: 255 });
const description = () => text({ max: 255 }).optional();
const paymentPassword = () => text({ min: 1 }).optional();

export const MonetaInvoiceRequestSchema = z.object({
  payer: text({ min: 1 }).optional(),
  payee: MonetaAccountIdSchema,
  amount: MonetaAmountSchema,
  clientTransaction: clientTransaction(),
  description: description(),
  operationInfo: MonetaOperationInfoSchema.optional(),
});
export type MonetaInvoiceRequest = z.infer<typeof MonetaInvoiceRequestSchema>;

export const MonetaInvoiceResponseSchema = z.object({
  transaction: MonetaTransactionIdSchema,
  status: MonetaOperationStatusSchema.optional(),
  clientTransaction: z.string().optional(),
  dateTime: z.string().optional(),
});
export type MonetaInvoiceResponse = z.infer<typeof MonetaInvoiceResponseSchema>;

/** From one account to another. */
export const MonetaPaymentRequestSchema = z.object({
  payer: MonetaAccountIdSchema,
  payee: MonetaAccountIdSchema,
  amount: MonetaAmountSchema,
  isPayerAmount: z.boolean().optional(),
  paymentPassword: paymentPassword(),
  clientTransaction: clientTransaction(),
  description: description(),
  operationInfo: MonetaOperationInfoSchema.optional(),
});
export type MonetaPaymentRequest = z.infer<typeof MonetaPaymentRequestSchema>;
export const MonetaPaymentResponseSchema = MonetaOperationResultSchema;
export type MonetaPaymentResponse = z.infer<typeof MonetaPaymentResponseSchema>;

export const MonetaConfirmTransactionRequestSchema = z.object({
  transactionId: MonetaTransactionIdSchema,
  paymentPassword: paymentPassword(),
  protectionCode: z.string().optional(),
  amount: MonetaAmountSchema.optional(),
  isPayerAmount: z.boolean().optional(),
  operationInfo: MonetaOperationInfoSchema.optional(),
});
export type MonetaConfirmTransactionRequest = z.infer<typeof MonetaConfirmTransactionRequestSchema>;
export const MonetaConfirmTransactionResponseSchema = MonetaOperationResultSchema;
export type MonetaConfirmTransactionResponse = z.infer<
  typeof MonetaConfirmTransactionResponseSchema
>;

export const MonetaCancelTransactionRequestSchema = z.object({
  transactionId: MonetaTransactionIdSchema,
  protectionCode: z.string().optional(),
  description: description(),
});
export type MonetaCancelTransactionRequest = z.infer<typeof MonetaCancelTransactionRequestSchema>;

export const MonetaCancelTransactionResponseSchema = z.object({
  transactionId: MonetaTransactionIdSchema,
  operationStatus: MonetaOperationStatusSchema.optional(),
});
export type MonetaCancelTransactionResponse = z.infer<typeof MonetaCancelTransactionResponseSchema>;

export const MonetaRefundRequestSchema = z.object({
  transactionId: MonetaTransactionIdSchema,
  amount: MonetaAmountSchema,
  paymentPassword: paymentPassword(),
  clientTransaction: clientTransaction(),
  description: description(),
  operationInfo: MonetaOperationInfoSchema.optional(),
});
export type MonetaRefundRequest = z.infer<typeof MonetaRefundRequestSchema>;
export const MonetaRefundResponseSchema = MonetaOperationResultSchema;
export type MonetaRefundResponse = z.infer<typeof MonetaRefundResponseSchema>;

export const MonetaOperationDetailsResponseSchema = MonetaOperationResultSchema.extend({
  operation: MonetaOperationResultSchema.optional(),
});
export type MonetaOperationDetailsResponse = z.infer<typeof MonetaOperationDetailsResponseSchema>;

import { z } from "zod";
import { text, uuid } from "../common";
import { amount, dataMap, ipAddress, paymentId, terminalKey } from "./acquiring-fields";

/** Customers' card payments at the acquiring bank. Field names are the bank's own. */

export const TBankPaymentStatusSchema = z.enum([
  "NEW",
  "FORM_SHOWED",
  "AUTHORIZING",
  "3DS_CHECKING",
  "3DS_CHECKED",
  "AUTHORIZED",
  "CONFIRMING",
  "CONFIRMED",
  "REVERSING",
  "REVERSED",
  "REFUNDING",
  "REFUNDED",
  "PARTIAL_REFUNDED",
  "REJECTED",
  "DEADLINE_EXPIRED",
  "CANCELED",
]);
export type TBankPaymentStatus = z.infer<typeof TBankPaymentStatusSchema>;

const positiveAmount = () => amount(z.bigint().positive());

export const TBankInitRequestSchema = z.object({
  TerminalKey: terminalKey(),
  Amount: positiveAmount(),
  OrderId: uuid(),
  Token: z.string(),
  Description: text({ max: 140 }).optional(),
  /** Two stages: the bank holds the money first, and `Confirm` takes it. */
  PayType: z.literal("T"),
  NotificationURL: z.url(),
  SuccessURL: z.url().optional(),
  FailURL: z.url().optional(),
  CustomerKey: uuid().optional(),
  OperationInitiatorType: z.enum(["0", "1", "2", "R", "I", "D", "N"]).optional(),
  DATA: dataMap().optional(),
});
export type TBankInitRequest = z.infer<typeof TBankInitRequestSchema>;

const paymentChange = z.object({
  TerminalKey: terminalKey(),
  PaymentId: paymentId(),
  Token: z.string(),
  Amount: positiveAmount().optional(),
  IP: ipAddress().optional(),
});
export const TBankConfirmRequestSchema = paymentChange;
export type TBankConfirmRequest = z.infer<typeof TBankConfirmRequestSchema>;
export const TBankCancelRequestSchema = paymentChange;
export type TBankCancelRequest = z.infer<typeof TBankCancelRequestSchema>;

export const TBankGetStateRequestSchema = z.object({
  TerminalKey: terminalKey(),
  PaymentId: paymentId(),
  Token: z.string(),
  IP: ipAddress().optional(),
});
export type TBankGetStateRequest = z.infer<typeof TBankGetStateRequestSchema>;

/** Pays with a saved card. */
export const TBankChargeRequestSchema = z.object({
  TerminalKey: terminalKey(),
  PaymentId: paymentId(),
  RebillId: z.string(),
  SendEmail: z.boolean().optional(),
  Token: z.string(),
});
export type TBankChargeRequest = z.infer<typeof TBankChargeRequestSchema>;

/** Answers every request above. */
export const TBankPaymentResponseSchema = z.object({
  Success: z.boolean(),
  ErrorCode: z.string(),
  Message: z.string().optional(),
  Details: z.string().optional(),
  TerminalKey: z.string(),
  Status: TBankPaymentStatusSchema,
  PaymentId: z.string().optional(),
  OrderId: z.string(),
  Amount: amount(z.bigint()).optional(),
  PaymentURL: z.url().optional(),
});
export type TBankPaymentResponse = z.infer<typeof TBankPaymentResponseSchema>;

import { z } from "zod";
import { TBankAddCardStateSchema, TBankCustomerKeySchema } from "./acquiring-cards";
import { amount, cardId } from "./acquiring-fields";
import { TBankPaymentStatusSchema } from "./acquiring-payments";

/** Notifications that the acquiring bank sends to the marketplace. */

/** About a payment. */
export const TBankNotificationSchema = z.object({
  TerminalKey: z.string(),
  OrderId: z.string(),
  Success: z.boolean(),
  Status: TBankPaymentStatusSchema,
  PaymentId: z.string(),
  ErrorCode: z.string(),
  Amount: amount(z.bigint()),
  Token: z.string(),
  ExpDate: z.string().optional(),
  RebillId: z.string().optional(),
  CardId: cardId().optional(),
  Pan: z.string().optional(),
});
export type TBankNotification = z.infer<typeof TBankNotificationSchema>;

/** About the binding of a card. */
export const TBankAddCardWebhookSchema = z.object({
  TerminalKey: z.string(),
  CustomerKey: TBankCustomerKeySchema,
  Success: z.boolean(),
  ErrorCode: z.string(),
  Status: TBankAddCardStateSchema,
  RequestKey: z.string(),
  CardId: cardId().optional(),
  Pan: z.string().optional(),
  ExpDate: z.string().optional(),
  RebillId: z.string().optional(),
  Token: z.string(),
});
export type TBankAddCardWebhook = z.infer<typeof TBankAddCardWebhookSchema>;

/**
 * Either notification. Payments are tried first, as one with a customer's key is still a payment. A
 * body that fits neither gets the errors of both; the library's union would name no field.
 */
export const TBankWebhookSchema = z.unknown().transform((body, check) => {
  const payment = TBankNotificationSchema.safeParse(body);
  if (payment.success) return payment.data;
  const binding = TBankAddCardWebhookSchema.safeParse(body);
  if (binding.success) return binding.data;
  for (const { path, message } of [...payment.error.issues, ...binding.error.issues]) {
    check.addIssue({ code: "custom", path, message });
  }
  return z.NEVER;
});
export type TBankWebhook = z.infer<typeof TBankWebhookSchema>;

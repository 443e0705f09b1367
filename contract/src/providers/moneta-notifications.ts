import { z } from "zod";
import { text } from "../common";

/** Notifications and questions that the payment operator sends. Every value is text. */

const notificationAmount = (example: string) =>
  z.string().regex(/^\d+(?:\.\d{1,2})?$/, `MNT_AMOUNT: ожидается "${example}"`);
const currencyCode = () => text({ length: 3 });
const testMode = () => z.enum(["0", "1"]);

export const MonetaPayNotificationSchema = z.object({
  MNT_ID: text({ min: 1 }),
  MNT_TRANSACTION_ID: text({ min: 1 }),
  MNT_OPERATION_ID: text({ min: 1 }),
  MNT_AMOUNT: notificationAmount("3450.00"),
  MNT_CURRENCY_CODE: currencyCode(),
  MNT_SUBSCRIBER_ID: z.string().optional(),
  MNT_TEST_MODE: testMode(),
  MNT_SIGNATURE: text({ min: 1 }),
  MNT_USER: z.string().optional(),
  MNT_CORRACCOUNT: z.string().optional(),
  MNT_CUSTOM1: z.string().optional(),
  MNT_CUSTOM2: z.string().optional(),
  MNT_CUSTOM3: z.string().optional(),
});
export type MonetaPayNotification = z.infer<typeof MonetaPayNotificationSchema>;

/** Asks whether an order may be paid. */
export const MonetaCheckRequestSchema = z.object({
  MNT_COMMAND: z.literal("CHECK"),
  MNT_ID: text({ min: 1 }),
  MNT_TRANSACTION_ID: text({ min: 1 }),
  MNT_OPERATION_ID: z.string().optional(),
  MNT_AMOUNT: notificationAmount("3450.00").optional(),
  MNT_CURRENCY_CODE: currencyCode().optional(),
  MNT_SUBSCRIBER_ID: z.string().optional(),
  MNT_TEST_MODE: testMode(),
  MNT_SIGNATURE: text({ min: 1 }),
});
export type MonetaCheckRequest = z.infer<typeof MonetaCheckRequestSchema>;

/** The marketplace's answer to such a question. */
export const MONETA_CHECK_RESULT = {
  amountProvided: "100",
  alreadyPaid: "200",
  readyToPay: "402",
  inactive: "500",
} as const;

export const MonetaAccountCommandSchema = z.enum([
  "AUTHORISE",
  "CREDIT",
  "DEBIT",
  "CANCELLED_CREDIT",
  "CANCELLED_DEBIT",
]);
export type MonetaAccountCommand = z.infer<typeof MonetaAccountCommandSchema>;

/** Money has moved on an account. */
export const MonetaAccountNotificationSchema = z.object({
  MNT_COMMAND: MonetaAccountCommandSchema,
  MNT_ID: text({ min: 1 }),
  MNT_TRANSACTION_ID: z.string().optional(),
  MNT_OPERATION_ID: text({ min: 1 }),
  MNT_AMOUNT: notificationAmount("905.00"),
  MNT_CURRENCY_CODE: currencyCode(),
  MNT_SUBSCRIBER_ID: z.string().optional(),
  MNT_TEST_MODE: testMode(),
  MNT_SIGNATURE: text({ min: 1 }),
  MNT_CORRACCOUNT: z.string().optional(),
  isrefund: z.string().optional(),
  parentid: z.string().optional(),
});
export type MonetaAccountNotification = z.infer<typeof MonetaAccountNotificationSchema>;

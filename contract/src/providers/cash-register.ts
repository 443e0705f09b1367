import { z } from "zod";
import { text } from "../common";

/** Requests for fiscal receipts to the cloud cash register. Field names are its own. */

export const FermaErrorSchema = z.object({
  Code: z.union([z.number(), z.string()]).optional(),
  Message: z.string().optional(),
});
export type FermaError = z.infer<typeof FermaErrorSchema>;

export const FermaAuthTokenDataSchema = z.object({
  AuthToken: text({ min: 1 }),
  ExpirationDateUtc: text({ min: 1 }),
});
export type FermaAuthTokenData = z.infer<typeof FermaAuthTokenDataSchema>;

export const FermaReceiptTypeSchema = z.enum([
  "Income",
  "IncomeReturn",
  "IncomePrepayment",
  "IncomeReturnPrepayment",
]);
export type FermaReceiptType = z.infer<typeof FermaReceiptTypeSchema>;

export const FermaAgentTypeSchema = z.enum([
  "BANK_PAYMENT_AGENT",
  "BANK_PAYMENT_SUBAGENT",
  "PAYMENT_AGENT",
  "PAYMENT_SUBAGENT",
  "CONFIDANT",
  "COMMISSIONER",
  "AGENT",
]);
export type FermaAgentType = z.infer<typeof FermaAgentTypeSchema>;

export const FermaVatSchema = z.enum([
  "VatNo",
  "Vat0",
  "Vat5",
  "Vat7",
  "Vat10",
  "Vat20",
  "CalculatedVat5105",
  "CalculatedVat7107",
  "CalculatedVat10110",
  "CalculatedVat20120",
]);
export type FermaVat = z.infer<typeof FermaVatSchema>;

export const FermaPaymentMethodSchema = z.literal([1, 2, 3, 4, 5, 6, 7]);
export type FermaPaymentMethod = z.infer<typeof FermaPaymentMethodSchema>;

const SUM_MESSAGE = "сумма Ferma: не более двух знаков после запятой";

/** Rubles with two decimals. The check has a tolerance, as floating-point numbers aren't exact. */
const sum = () =>
  z
    .number({
      // The library reports an infinite number as a wrong type, which needs our message as well.
      error: ({ code, input }) =>
        code === "invalid_type" && typeof input === "number" ? SUM_MESSAGE : undefined,
    })
    .min(0)
    .refine((rubles) => Math.abs(Math.round(rubles * 100) - rubles * 100) < 1e-6, SUM_MESSAGE);

/** The supplier for whom the marketplace takes the money. */
export const FermaPaymentAgentInfoSchema = z.object({
  AgentType: FermaAgentTypeSchema,
  SupplierInn: text({ min: 1 }),
  SupplierName: text({ min: 1 }),
  SupplierPhone: text({ min: 1 }),
});
export type FermaPaymentAgentInfo = z.infer<typeof FermaPaymentAgentInfoSchema>;

export const FermaItemSchema = z.object({
  Label: text({ min: 1, max: 128 }),
  Price: sum(),
  Quantity: z.number().positive(),
  Amount: sum(),
  Vat: FermaVatSchema,
  Measure: text({ min: 1 }),
  PaymentMethod: FermaPaymentMethodSchema,
  PaymentType: z.number().int().positive(),
  PaymentAgentInfo: FermaPaymentAgentInfoSchema.optional(),
});
export type FermaItem = z.infer<typeof FermaItemSchema>;

export const FermaPaymentItemSchema = z.object({
  PaymentType: z.literal([0, 1, 2, 3, 4]),
  Sum: sum(),
});
export type FermaPaymentItem = z.infer<typeof FermaPaymentItemSchema>;

const clientInfo = z.object({
  Name: text({ min: 1, max: 256 }),
  Inn: z.string().regex(/^(?:\d{10}|\d{12})$/),
});

export const FermaCustomerReceiptSchema = z.object({
  ClientInfo: clientInfo.optional(),
  TaxationSystem: text({ min: 1 }),
  Email: text({ min: 1 }).optional(),
  Phone: text({ min: 1 }).optional(),
  PaymentType: z.number().int().positive().optional(),
  Items: z.array(FermaItemSchema).min(1),
  PaymentItems: z.array(FermaPaymentItemSchema).nullish(),
});
export type FermaCustomerReceipt = z.infer<typeof FermaCustomerReceiptSchema>;

export const FermaReceiptRequestSchema = z.object({
  /** The seller's INN. */
  Inn: text({ min: 1 }),
  Type: FermaReceiptTypeSchema,
  /** The marketplace's key of the receipt. */
  InvoiceId: text({ min: 1, max: 128 }),
  CallbackUrl: z.url().optional(),
  CustomerReceipt: FermaCustomerReceiptSchema,
});
export type FermaReceiptRequest = z.infer<typeof FermaReceiptRequestSchema>;

export const FermaReceiptCreatedDataSchema = z.object({ ReceiptId: text({ min: 1 }) });
export type FermaReceiptCreatedData = z.infer<typeof FermaReceiptCreatedDataSchema>;

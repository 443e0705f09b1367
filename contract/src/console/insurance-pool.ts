import { z } from "zod";
import { count, DATE_RE, dateTime, kopecks, numberFromLiteral, text, uuid } from "../common";
import { cursorPage, pageLimit, wholeNumber } from "./common";

/** The reserve that pays for losses by chargebacks. */

export const AdminInsurancePoolBalanceResponseSchema = z.object({
  balanceKop: z.number().int(),
  totalContributionsKop: kopecks(),
  totalConsumptionsKop: kopecks(),
  transactionsCount: count(),
  lastTransactionAt: dateTime().nullable(),
});
export type AdminInsurancePoolBalanceResponse = z.infer<
  typeof AdminInsurancePoolBalanceResponseSchema
>;

/** How many days back the chart goes. */
export const AdminInsurancePoolSeriesQuerySchema = z.object({
  days: numberFromLiteral(z.number().int().min(1).max(365)).default(90),
});
export type AdminInsurancePoolSeriesQuery = z.infer<typeof AdminInsurancePoolSeriesQuerySchema>;

export const AdminInsurancePoolSeriesPointSchema = z.object({
  date: z.string().regex(DATE_RE),
  balanceKop: z.number().int(),
  deltaKop: z.number().int(),
});
export type AdminInsurancePoolSeriesPoint = z.infer<typeof AdminInsurancePoolSeriesPointSchema>;

export const AdminInsurancePoolSeriesResponseSchema = z.object({
  points: z.array(AdminInsurancePoolSeriesPointSchema),
});
export type AdminInsurancePoolSeriesResponse = z.infer<
  typeof AdminInsurancePoolSeriesResponseSchema
>;

// The ledger

const transactionKind = z.enum([
  "contribution",
  "chargeback_consume",
  "admin_adjust",
  "platform_loss_fallback",
]);

export const AdminInsurancePoolTransactionsQuerySchema = z.object({
  kind: transactionKind.optional(),
  limit: pageLimit(200, 50),
  cursor: z.string().optional(),
});
export type AdminInsurancePoolTransactionsQuery = z.infer<
  typeof AdminInsurancePoolTransactionsQuerySchema
>;

export const AdminInsurancePoolTransactionItemSchema = z.object({
  id: uuid(),
  kind: transactionKind,
  amountKop: z.number().int(),
  balanceAfterKop: z.number().int(),
  relatedPaymentId: z.string().nullable(),
  relatedTaskId: uuid().nullable(),
  adminUserId: uuid().nullable(),
  comment: z.string().nullable(),
  createdAt: dateTime(),
});
export type AdminInsurancePoolTransactionItem = z.infer<
  typeof AdminInsurancePoolTransactionItemSchema
>;

export const AdminInsurancePoolTransactionsResponseSchema = cursorPage(
  AdminInsurancePoolTransactionItemSchema,
);
export type AdminInsurancePoolTransactionsResponse = z.infer<
  typeof AdminInsurancePoolTransactionsResponseSchema
>;

/** In kopecks: ten billion rubles. */
const MAX_ADJUSTMENT = 1_000_000_000_000;

/** An administrator adds to the pool, or takes from it with a negative amount. */
export const AdminInsurancePoolAdjustBodySchema = z.object({
  amountKop: wholeNumber()
    .refine((amount) => amount !== 0, "amountKop не может быть равен нулю")
    .refine(
      (amount) => Number.isSafeInteger(amount) && Math.abs(amount) <= MAX_ADJUSTMENT,
      "amountKop должен быть в пределах ±10 млрд руб",
    ),
  /** The ledger has another name for this kind. */
  kind: z.literal("manual_adjust"),
  comment: text({
    trim: true,
    min: 10,
    max: 500,
    message: {
      short: "Комментарий должен содержать не менее 10 символов",
      long: "Комментарий не должен превышать 500 символов",
    },
  }),
});
export type AdminInsurancePoolAdjustBody = z.infer<typeof AdminInsurancePoolAdjustBodySchema>;

export const AdminInsurancePoolAdjustResponseSchema = z.object({
  newBalanceKop: z.number().int(),
  transactionId: uuid(),
});
export type AdminInsurancePoolAdjustResponse = z.infer<
  typeof AdminInsurancePoolAdjustResponseSchema
>;

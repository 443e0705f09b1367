import { z } from "zod";
import { count, kopecks, uuid } from "./common";
import { PerformerTaxKindSchema } from "./shared";

/** The performer's legal limits. */

const positive = () => z.number().int().positive();

/** The performer's hours for one customer. */
export const PairHoursItemSchema = z.object({
  customerName: z.string(),
  taskId: uuid().nullish(),
  currentMonthMinutes: count(),
  /** Months in a row above the monthly norm. */
  seriesMonths: count(),
  restricted: z.boolean(),
});
export type PairHoursItem = z.infer<typeof PairHoursItemSchema>;

export const GetMyLimitsResponseSchema = z.object({
  taxKind: PerformerTaxKindSchema,
  /** Null when no income limit applies. */
  npdIncome: z
    .object({
      year: z.number().int(),
      earnedKop: kopecks(),
      limitKop: positive(),
      /** Warning thresholds in basis points of the limit. */
      warnFirstBps: positive(),
      warnSecondBps: positive(),
    })
    .nullable(),
  pairHours: z.object({
    monthlyLimitMinutes: positive(),
    /** How many months in a row above the norm are tolerated. */
    restrictionAfterMonths: positive(),
    items: z.array(PairHoursItemSchema),
    /** How many customers aren't listed, because the performer works few hours for them. */
    hiddenCount: count(),
  }),
});
export type GetMyLimitsResponse = z.infer<typeof GetMyLimitsResponseSchema>;

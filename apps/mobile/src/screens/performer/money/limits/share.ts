import type { GetMyLimitsResponse } from "@quorvel/contract/limits";
import { formatDecimal } from "#/i18n/decimal";

/* How much of a legal limit is used up. */

/** Hours with at most one decimal: "1,5". */
export const formatHours = (minutes: number): string => formatDecimal(Math.round(minutes / 6) / 10);

/** Whole percent from 0 to 100. */
export function progressPct(value: number, limit: number): number {
  if (limit <= 0) return 0;
  return Math.min(100, Math.max(0, Math.round((value / limit) * 100)));
}

/** How much of a bar is filled: the first rouble already shows. */
export const barWidthPct = (value: number, limit: number): number =>
  value <= 0 ? 0 : Math.max(3, progressPct(value, limit));

type Income = NonNullable<GetMyLimitsResponse["npdIncome"]>;

/** Compares whole numbers: the shown percent is rounded, and a quotient isn't exact either. */
export function incomeState({ earnedKop, limitKop, warnFirstBps }: Income) {
  if (earnedKop >= limitKop) return "reached";
  return earnedKop * 10_000 >= limitKop * warnFirstBps ? "near" : "fine";
}

import { formatPrice } from "#/i18n/money";
import type { Period } from "#/i18n/period";

/** Not by `setMonth`, which turns "31 February" into a day in March. */
export function previousMonth(now: Date): Period {
  const [year, month] = [now.getFullYear(), now.getMonth()];
  return month === 0
    ? { periodYear: year - 1, periodMonth: 12 }
    : { periodYear: year, periodMonth: month };
}

/** The amounts of a statement come as text. */
export function rub(kopecks: string): string {
  const amount = Number(kopecks);
  return Number.isFinite(amount) ? formatPrice(amount) : "—";
}

export const isZero = (kopecks: string): boolean => Number(kopecks) === 0;

import { formatPrice } from "#/i18n/money";
import type { Period } from "#/i18n/period";

/** Counted by hand: a date that is set back from the 31st skips the shorter month. */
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

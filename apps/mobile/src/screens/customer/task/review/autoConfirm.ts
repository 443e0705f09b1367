import { fill } from "#/i18n/fill";
import { review } from "#/i18n/ru/mode/customer/review";

/**
 * In how many hours the work is confirmed automatically; null when less than half an hour is left.
 */
export function autoConfirmText(autoConfirmAt: string | null, now: number): string | null {
  if (autoConfirmAt === null) return null;
  const hours = Math.round((Date.parse(autoConfirmAt) - now) / 3_600_000);
  return hours > 0 ? fill(review.auto_confirm_label, { hours }) : null;
}

import { formatInteger, formatPrice } from "#/i18n/money";
import { formatDayShortMonth } from "#/i18n/schedule";

export const formatNullableInt = (value: number | null, hidden: string): string =>
  value === null ? hidden : formatInteger(value);

export const formatNullableMoney = (kopecks: number | null, hidden: string): string =>
  kopecks === null ? hidden : formatPrice(kopecks);

/** How long ago something was: "только что", "5 мин назад", "2 ч назад", "5 мар." */
export function formatRelativeWhen(time: string, now: number): string {
  const at = new Date(time);
  const minutes = Math.round((now - at.getTime()) / 60_000);
  if (Number.isNaN(minutes)) return "—";
  if (minutes < 1) return "только что";
  if (minutes < 60) return `${minutes} мин назад`;
  if (minutes < 24 * 60) return `${Math.round(minutes / 60)} ч назад`;
  return formatDayShortMonth(at);
}

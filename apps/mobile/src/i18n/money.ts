/*
 * The server counts in kopecks, people read rubles. Built by hand: the phones' engines differ in what
 * they know of the Russian number format.
 */

const noBreak = "\u00A0";

/** A whole number in groups of three digits: "1 234 567". */
export const formatInteger = (value: number): string =>
  String(value).replace(/\B(?=(\d{3})+$)/g, noBreak);

/** Whole rubles, half a ruble up, without the sign of the currency. */
export const formatRub = (kopecks: number): string => formatInteger(Math.round(kopecks / 100));

/** "1 235 ₽", never broken into two lines. */
export const formatPrice = (kopecks: number): string => `${formatRub(kopecks)}${noBreak}₽`;

/** A paid price in whole rubles, rounded down so that it never shows more than was paid. */
export const formatPaidPrice = (kopecks: number): string =>
  `${formatInteger(Math.floor(kopecks / 100))}${noBreak}₽`;

/** "≈ 480 ₽", never broken into two lines. */
export const formatAboutPrice = (kopecks: number): string => `≈${noBreak}${formatPrice(kopecks)}`;

/** Rubles without the sign of the currency, with the kopecks, as papers state them: "1 234,50". */
export function formatRubKop(kopecks: number): string {
  const amount = Math.abs(Math.round(kopecks));
  const rubles = `${kopecks < 0 ? "−" : ""}${formatInteger(Math.floor(amount / 100))}`;
  return `${rubles},${String(amount % 100).padStart(2, "0")}`;
}

/** "1 234,50 ₽" */
export const formatPaperPrice = (kopecks: number): string => `${formatRubKop(kopecks)}${noBreak}₽`;

/** Rubles without the sign of the currency, and the kopecks only where there are any: "1 234,56", "1 234". */
export const formatRubExact = (kopecks: number): string =>
  formatRubKop(kopecks).replace(/,00$/, "");

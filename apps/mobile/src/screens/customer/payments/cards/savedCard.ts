/* How a saved card is shown. The bank decides how its texts are written. */

/** "220070******1234" as "2200 70** **** 1234". */
export function groupPan(panMasked: string): string {
  const characters = panMasked.replace(/\s/g, "");
  if (characters.length < 8) return panMasked;
  return (characters.match(/.{1,4}/g) ?? []).join(" ");
}

/** "1226" as "12/26". */
export const formatExpDate = (expDate: string | null): string | null =>
  expDate?.replace(/^(0[1-9]|1[0-2])(\d{2})$/, "$1/$2") ?? null;

export type PaymentSystem = "visa" | "mastercard" | "mir";

const MARKS: Record<PaymentSystem, RegExp> = {
  visa: /visa/,
  mastercard: /mastercard|\bmc\b/,
  mir: /мир|\bmir\b/,
};

/** Null when the text names no payment system, or several. */
export function paymentSystemOf(brand: string | null): PaymentSystem | null {
  const text = brand?.toLowerCase() ?? "";
  const named = (Object.keys(MARKS) as PaymentSystem[]).filter((each) => MARKS[each].test(text));
  return named.length === 1 ? (named[0] ?? null) : null;
}

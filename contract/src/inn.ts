/** The taxpayer number's check digits, by the rule that the tax service publishes. */

const ORGANISATION = [2, 4, 10, 3, 5, 9, 4, 6, 8];
const PERSON_FIRST = [7, ...ORGANISATION];
const PERSON_SECOND = [3, ...PERSON_FIRST];

/** Whether the digit right after the weighted ones is their check digit. */
function checkDigitHolds(inn: string, weights: number[]): boolean {
  const sum = weights.reduce((total, weight, at) => total + weight * Number(inn[at]), 0);
  return (sum % 11) % 10 === Number(inn[weights.length]);
}

/** A person's INN: twelve digits, the last two of them check digits. */
export function isValidInn12(inn: string): boolean {
  return (
    /^\d{12}$/.test(inn) &&
    checkDigitHolds(inn, PERSON_FIRST) &&
    checkDigitHolds(inn, PERSON_SECOND)
  );
}

/** The INN of an organisation (ten digits) or of an entrepreneur (twelve). */
export function isValidInn(inn: string): boolean {
  return isValidInn12(inn) || (/^\d{10}$/.test(inn) && checkDigitHolds(inn, ORGANISATION));
}

/*
 * Screens hold a Russian number as its national digits: up to ten, without the country code 7.
 * The field shows the mask, a request carries "+7" and the digits.
 */

const digitsInNumber = 10;

export const extractDigits = (text: string): string => text.replace(/[^0-9]/g, "");

/** National digits of typed or pasted text; a leading 7 or 8 of a whole number is a prefix. */
export function normalizePhoneDigits(text: string): string {
  const digits = extractDigits(text);
  const prefixed = digits.length > digitsInNumber && /^[78]/.test(digits);
  return prefixed ? digits.slice(1, 1 + digitsInNumber) : digits.slice(0, digitsInNumber);
}

/** As much of "+7 (912) 345-67-89" as the digits fill. */
export function formatPhoneMask(text: string): string {
  const digits = extractDigits(text).slice(0, digitsInNumber);
  if (digits === "") return "";
  let mask = `+7 (${digits.slice(0, 3)}`;
  if (digits.length > 3) mask += `) ${digits.slice(3, 6)}`;
  if (digits.length > 6) mask += `-${digits.slice(6, 8)}`;
  if (digits.length > 8) mask += `-${digits.slice(8)}`;
  return mask;
}

/** The digits after the user changed the masked text from `previous` to `text`. */
export function editPhoneDigits(previous: string, text: string): string {
  const mask = formatPhoneMask(previous);
  if (text === mask) return previous;
  if (!text.startsWith("+7")) return text.startsWith("+") ? previous : normalizePhoneDigits(text);

  // Many users type the leading 8 or 7, though the mask has it already. An eleventh digit shows
  // that.
  const typed = extractDigits(text.slice(2));
  // An area code may begin with 7 or 8, too. Then one more digit after a whole number is a slip.
  if (isPhoneComplete(previous) && typed.length > digitsInNumber && !/^[78]9/.test(typed)) {
    return previous;
  }
  const digits = normalizePhoneDigits(typed);
  if (digits !== previous || text.length >= mask.length) return digits;

  // The user deleted only a space, a bracket or a hyphen, but means the digit before it.
  let changedAt = 0;
  while (changedAt < text.length && text[changedAt] === mask[changedAt]) changedAt += 1;
  const removed = extractDigits(mask.slice(2, changedAt)).length - 1;
  return removed < 0 ? previous : previous.slice(0, removed) + previous.slice(removed + 1);
}

export const isPhoneComplete = (digits: string): boolean => /^[0-9]{10}$/.test(digits);

export const toBackendPhone = (digits: string): string =>
  `+7${extractDigits(digits).slice(0, digitsInNumber)}`;

export const formatBackendPhone = (phone: string): string =>
  formatPhoneMask(phone.replace(/^\+7/, ""));

/** The ten national digits of a number in any usual spelling; null while it isn't complete. */
export function wholePhoneDigits(text: string): string | null {
  const digits = extractDigits(text);
  const national = digits.replace(/^[78](?=\d{10}$)/, "");
  const isPrefixed = /^(\+?7|8)/.test(text.replace(/[^0-9+]/g, ""));
  return isPhoneComplete(national) && digits.length === (isPrefixed ? 11 : national.length)
    ? national
    : null;
}

import { isValidInn } from "@quorvel/contract";

/** Adds check digits to the first nine digits of an organisation's INN, or ten of a person's. */
export function innOf(start: string): string {
  const checkDigits = start.length === 9 ? 1 : 2;
  for (let check = 0; check < 10 ** checkDigits; check++) {
    const inn = start + String(check).padStart(checkDigits, "0");
    if (isValidInn(inn)) return inn;
  }
  throw new Error(`No taxpayer number begins with ${start}`);
}

/** A person's INN, made from the phone number, so that it is the same after every start. */
export const innOfPhone = (phone: string) => innOf(`69${phone.slice(-8)}`);

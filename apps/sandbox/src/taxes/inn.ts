import { isValidInn } from "@quorvel/contract";

/** The taxpayer number that begins with these digits: nine of an organisation, ten of a person. */
export function innOf(start: string): string {
  const checkDigits = start.length === 9 ? 1 : 2;
  for (let check = 0; check < 10 ** checkDigits; check++) {
    const inn = start + String(check).padStart(checkDigits, "0");
    if (isValidInn(inn)) return inn;
  }
  throw new Error(`No taxpayer number begins with ${start}`);
}

/** Everybody has one, and keeps it from one start to the next. */
export const innOfPhone = (phone: string) => innOf(`69${phone.slice(-8)}`);

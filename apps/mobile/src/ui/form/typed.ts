import { isCalendarDate } from "@quorvel/contract/common";
import { serverNow } from "#/base/serverClock";

/* Digits as they are typed, and days as people write them: "31.12.1990". */

export const digitsOf = (text: string, most: number): string =>
  text.replace(/\D/g, "").slice(0, most);

/** Puts the dots into a date that is being typed: "01.02.19". */
export function maskDate(text: string): string {
  const digits = digitsOf(text, 8);
  return [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4)].filter(Boolean).join(".");
}

/** "31.12.1990" as "1990-12-31"; null for a day that doesn't exist. */
export function dmyToYmd(text: string): string | null {
  const [, day, month, year] = /^(\d{2})\.(\d{2})\.(\d{4})$/.exec(text) ?? [];
  const date = `${year}-${month}-${day}`;
  return isCalendarDate(date) ? date : null;
}

/** The other way round; empty when there is no date. */
export function ymdToDmy(date: string | null | undefined): string {
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(date ?? "") ?? [];
  return year ? `${day}.${month}.${year}` : "";
}

/** Whether the date is today or earlier, by the server's clock. */
export function isPastDate(text: string): boolean {
  const date = dmyToYmd(text);
  return date !== null && date <= serverNow().toISOString().slice(0, 10);
}

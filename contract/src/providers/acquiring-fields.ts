import { z } from "zod";
import { numberFromLiteral, text } from "../common";

/** Field types of several messages of the acquiring bank. The package doesn't export them. */

export const terminalKey = () => text({ max: 20 });
export const paymentId = () => text({ max: 20 });
export const ipAddress = () => z.union([z.ipv4(), z.ipv6()]);

const WHOLE_NUMBER_RE = /^\s*[+-]?\d+\s*$/;

/** Whole kopecks, as a number or as text. They are read as a BigInt, which keeps all digits. */
export const amount = <T extends z.ZodType<bigint, bigint>>(schema: T) =>
  z.preprocess((value: bigint | number | string) => {
    const whole = typeof value === "string" ? WHOLE_NUMBER_RE.test(value) : Number.isInteger(value);
    return whole ? BigInt(value) : value;
  }, schema);

/** The bank writes a card's number as a number or as text. */
export const cardId = () => numberFromLiteral(z.number());

const dataRecordRefinement = (data: Record<string, string>) => {
  const entries = Object.entries(data);
  return (
    entries.length <= 99 && entries.every(([key, value]) => key.length <= 20 && value.length <= 100)
  );
};
/** Further details of a payment or card, in the merchant's own words. */
export const dataMap = () =>
  z
    .record(z.string(), z.string())
    .refine(dataRecordRefinement, "DATA: max 99 keys; key ≤20, value ≤100");

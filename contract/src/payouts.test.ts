/*
 * Checks that `sanitizeFailureCode` keeps a listed code and null as they are, and turns other text
 * into "UNKNOWN".
 */
import { expect, it } from "vitest";
import { sanitizeFailureCode } from "./payouts";

// Case matters: "CHARGEBACK" is listed only in capitals and "fast_cycle_block" only in small
// letters, so the opposite spelling of either reads as unknown.
it.each([
  ["fast_cycle_block", "fast_cycle_block"],
  ["CHARGEBACK", "CHARGEBACK"],
  ["FAST_CYCLE_BLOCK", "UNKNOWN"],
  ["chargeback", "UNKNOWN"],
  ["", "UNKNOWN"],
  [null, null],
])("the failure code %s reads as %s", (code, known) => {
  expect(sanitizeFailureCode(code)).toBe(known);
});

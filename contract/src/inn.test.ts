/*
 * Runs numbers with right and wrong check digits, lengths and characters through both validators,
 * which must agree except on valid ten-digit numbers.
 */
import { expect, test } from "vitest";
import { isValidInn, isValidInn12 } from "./inn";

// 1840494830 covers a remainder of ten: its weighted sum is 263, 263 % 11 is 10, and 10 % 10 gives
// the final 0.
test.each([
  ["7707083893", true],
  ["7707083894", false],
  ["1840494830", true],
  ["500100732259", true],
  ["500100732258", false],
  ["500100732249", false],
  ["663032094107", true],
  ["840388542180", true],
  ["77070838930", false],
  ["770708389a", false],
  ["", false],
])("the check digits of INN %j hold: %s", (inn, valid) => {
  expect(isValidInn(inn)).toBe(valid);
  expect(isValidInn12(inn)).toBe(valid && inn.length === 12);
});

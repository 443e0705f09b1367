/*
 * Checks which typed texts readProposal accepts, for a fixed price and for hourly work.
 */
import { expect, test } from "vitest";
import { readProposal } from "./proposal";

// Parsing stops at the comma, so "1500,5" gives 1500. Undefined stands for a null proposal.
test.each([
  ["1 500", 1500],
  ["1\u00A0500", 1500],
  ["1500,5", 1500],
  ["0", undefined],
  ["", undefined],
  ["-5", undefined],
])('a price of "%s" is proposed as %s rubles', (price, rubles) => {
  expect(readProposal({ price, rate: "", hours: "" }, false)?.pricePerformer).toBe(rubles);
});

// "1.5" hours are read as 1; 13 and 0 lie outside 1 to 12.
test.each([
  ["1 200", "12", { pricePerformer: 14_400, hourlyRate: 1200, estimatedHours: 12 }],
  ["450", "1.5", { pricePerformer: 450, hourlyRate: 450, estimatedHours: 1 }],
  ["450", "13", null],
  ["450", "0", null],
])("a rate of %s for %s hours", (rate, hours, proposal) => {
  expect(readProposal({ price: "", rate, hours }, true)).toEqual(proposal);
});

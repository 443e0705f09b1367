/*
 * Checks the typed form of dates, their conversion both ways and the comparison with today.
 */
import { expect, test, vi } from "vitest";
import { noteServerTime } from "#/base/serverClock";
import { dmyToYmd, isPastDate, maskDate, ymdToDmy } from "./typed";

// "12." loses its dot, as a dot appears only before a further digit. A ninth digit is cut off.
test.each([
  ["1", "1"],
  ["12", "12"],
  ["123", "12.3"],
  ["12.", "12"],
  ["12.34", "12.34"],
  ["31121990", "31.12.1990"],
  ["31.12.19901", "31.12.1990"],
])("a date typed as %s reads %s", (typed, shown) => {
  expect(maskDate(typed)).toBe(shown);
});

// The last two fail on the pattern, the other nulls on the calendar.
test.each([
  ["29.02.2024", "2024-02-29"],
  ["29.02.2023", null],
  ["31.02.2024", null],
  ["01.13.2024", null],
  ["00.01.2024", null],
  ["1.1.2024", null],
  ["01.01.24", null],
])("%s is the day %s", (typed, day) => {
  expect(dmyToYmd(typed)).toBe(day);
});

test("a day counts as past by the server's clock", () => {
  vi.useFakeTimers({ now: new Date("2026-04-01T10:00:00Z") });
  // The device's clock is three weeks ahead. By that clock 11 March would be past as well, so the
  // second expectation tells the two clocks apart.
  noteServerTime("2026-03-10T22:30:00Z");
  expect(isPastDate("10.03.2026")).toBe(true);
  expect(isPastDate("11.03.2026")).toBe(false);
  vi.useRealTimers();
});

test.each([
  ["1990-12-31", "31.12.1990"],
  ["1990-12-31T00:00:00.000Z", "31.12.1990"],
  [null, ""],
])("an account's day of birth %s shows as %s", (held, shown) => {
  expect(ymdToDmy(held)).toBe(shown);
});

import { expect, test } from "vitest";
import { barWidthPct, formatHours, incomeState, progressPct } from "./share";

test.each([
  [90, "1,5"],
  [100, "1,7"],
  [600, "10"],
])("%d minutes are %s hours", (minutes, hours) => {
  expect(formatHours(minutes)).toBe(hours);
});

test.each([
  [0, 100, 0, 0],
  [1, 240_000_000, 0, 3],
  [1, 3, 33, 33],
  [5, 0, 0, 3],
  [120, 100, 100, 100],
])("%d of %d are %d %%, drawn as %d %%", (value, limit, percent, width) => {
  expect([progressPct(value, limit), barWidthPct(value, limit)]).toEqual([percent, width]);
});

// A division would put the second one just below its threshold.
test.each([
  [71_999, "fine"],
  [72_000, "near"],
  [240_000_000, "reached"],
])("an income of %d is %s", (earnedKop, state) => {
  const limit = { year: 2026, limitKop: 240_000_000, warnFirstBps: 3, warnSecondBps: 9_500 };
  expect(incomeState({ ...limit, earnedKop })).toBe(state);
});

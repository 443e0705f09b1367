import { expect, test } from "vitest";
import { barWidthPct, formatHours, progressPct } from "./limits";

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

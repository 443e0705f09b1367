import { expect, test } from "vitest";
import { computeCountdown, formatLeft } from "./countdown";

const minute = 60_000;

test.each([
  [30 * minute + 1, "pre-active"],
  [30 * minute, "pre-start"],
  [1, "pre-start"],
  [0, "overdue"],
])("%d ms before the start the phase is %s", (left, phase) => {
  expect(computeCountdown(1_000_000_000 - left, new Date(1_000_000_000))).toBe(phase);
});

test.each([
  [65_000, "1:05"],
  [59_999, "0:59"],
  [4_503_000, "75:03"],
  [-1, "0:00"],
])("%d ms to a deadline read %s", (left, text) => {
  expect(formatLeft(left)).toBe(text);
});

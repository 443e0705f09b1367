import { expect, test } from "vitest";
import {
  computeCountdown,
  formatCountdown,
  formatDistance,
  formatEstimatedHours,
  formatLeft,
} from "./countdown";

const minute = 60_000;

test.each([
  [59_999, "0 мин"],
  [60 * minute, "1 ч 0 мин"],
  [-(27 * 60 + 5) * minute - 59_000, "27 ч 5 мин"],
])("a countdown of %d ms reads %s", (duration, text) => {
  expect(formatCountdown(duration)).toBe(text);
});

test.each([
  [30 * minute + 1, "pre-active"],
  [30 * minute, "pre-start"],
  [1, "pre-start"],
  [0, "overdue"],
])("%d ms before the start the phase is %s", (left, phase) => {
  expect(computeCountdown(1_000_000_000 - left, new Date(1_000_000_000))).toBe(phase);
});

test.each([
  [0, "0 ч"],
  [0.01, "1 мин"],
  [2, "2 ч"],
  [2.75, "2 ч 45 мин"],
])("%d planned hours read %s", (hours, text) => {
  expect(formatEstimatedHours(hours)).toBe(text);
});

test.each([
  [4, "0 м"],
  [996, "1000 м"],
  [1000, "1.0 км"],
  [12_345, "12.3 км"],
])("%d metres read %s", (metres, text) => {
  expect(formatDistance(metres)).toBe(text);
});

test.each([
  [65_000, "1:05"],
  [59_999, "0:59"],
  [4_503_000, "75:03"],
  [-1, "0:00"],
])("%d ms to a deadline read %s", (left, text) => {
  expect(formatLeft(left)).toBe(text);
});

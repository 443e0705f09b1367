/*
 * Checks deadlineText for today, a day soon after and a later date.
 */
import { expect, test } from "vitest";
import { deadlineText } from "./texts";

// Months count from zero, so 4 is May.
test.each([
  [new Date(2026, 4, 1, 18, 0), "сегодня до 18:00"],
  [new Date(2026, 4, 4, 9, 30), "пн, 4 мая до 09:30"],
  [new Date(2026, 4, 20, 9, 30), "20 мая до 09:30"],
])("%s is named as a deadline", (deadline, text) => {
  expect(deadlineText(deadline.toISOString(), new Date(2026, 4, 1, 12, 0))).toBe(text);
});

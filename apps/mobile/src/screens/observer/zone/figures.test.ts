import { expect, test } from "vitest";
import { formatRelativeWhen } from "./figures";

const now = new Date(2026, 2, 6, 12).getTime();
const second = 1000;
const minute = 60 * second;
const hour = 60 * minute;

test.each([
  [-minute, "только что"],
  [29 * second, "только что"],
  [30 * second, "1 мин назад"],
  [59 * minute + 30 * second, "1 ч назад"],
  [90 * minute, "2 ч назад"],
  [23 * hour + 30 * minute, "24 ч назад"],
  [24 * hour, "5 мар."],
])("what was %d ms ago is told as %s", (ago, text) => {
  expect(formatRelativeWhen(new Date(now - ago).toISOString(), now)).toBe(text);
});

test("a time that can't be read shows as a dash", () => {
  expect(formatRelativeWhen("", now)).toBe("—");
});

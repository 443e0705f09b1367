import { expect, test } from "vitest";
import { periodTitle } from "#/i18n/period";
import { previousMonth, rub } from "./month";

test.each([
  [new Date(2026, 2, 31), "Февраль 2026"],
  [new Date(2026, 0, 31), "Декабрь 2025"],
  [new Date(2026, 11, 1), "Ноябрь 2026"],
])("the month before %s is %s", (now, title) => {
  expect(periodTitle(previousMonth(now))).toBe(title);
});

test.each([
  ["250", "3 ₽"],
  ["249", "2 ₽"],
  ["100000000", "1 000 000 ₽"],
  ["12,5", "—"],
])("%s kopecks are %s", (kopecks, text) => {
  expect(rub(kopecks).replaceAll("\u00A0", " ")).toBe(text);
});

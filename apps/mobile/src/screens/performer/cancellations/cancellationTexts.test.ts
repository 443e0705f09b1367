import { expect, test } from "vitest";
import { formatNote, formatTiming } from "./cancellationTexts";

test.each([
  [0, null, "Отменил за 0 мин до старта"],
  [120, "emergency", "Отменил за 2 ч 0 мин до старта"],
  [-75, null, "Не пришёл — 1 ч 15 мин после старта"],
  [59, "selfie_check_failed", "За 59 мин до старта"],
  [-30, "selfie_check_failed", "30 мин после старта"],
])("%d minutes to the start, for the reason %s: %s", (minutesToStart, reasonCode, text) => {
  expect(formatTiming({ minutesToStart, reasonCode })).toBe(text);
});

test("a blank note is left out, and the platform's code becomes a sentence", () => {
  expect(formatNote("  ")).toBeUndefined();
  expect(formatNote(" Заболел ")).toBe("Заболел");
  expect(formatNote("auto_no_show")).toContain("не отметили прибытие");
});

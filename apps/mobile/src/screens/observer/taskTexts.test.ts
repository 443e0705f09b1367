import { expect, test } from "vitest";
import { catNameOf, formatWhen } from "./taskTexts";

const names = new Map([
  ["LOAD", "Грузчики"],
  ["LOAD_BOXES", "Коробки и вещи"],
]);

test.each([
  ["LOAD", "LOAD_BOXES", "Коробки и вещи"],
  ["LOAD", "LOAD_PIANO", "Грузчики"],
  ["LOAD", null, "Грузчики"],
  ["ZOO", "ZOO_DOGS", "ZOO_DOGS"],
  ["ZOO", null, "ZOO"],
])("a task of %s and %s is called %s", (categoryCode, subcategoryCode, name) => {
  expect(catNameOf({ categoryCode, subcategoryCode }, names)).toBe(name);
});

test("a time is shown by the device's clock, and an unreadable one as a dash", () => {
  expect(formatWhen(new Date(2026, 2, 6, 1, 30).toISOString())).toBe("06.03 · 01:30");
  expect(formatWhen("soon")).toBe("—");
});

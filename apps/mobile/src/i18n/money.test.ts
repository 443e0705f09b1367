import { expect, test } from "vitest";
import { formatPaidPrice, formatPrice, formatRub, formatRubExact } from "./money";

test("whole rubles are rounded half up and grouped", () => {
  expect([49, 50, 12_345_678].map(formatRub)).toEqual(["0", "1", "123\u00A0457"]);
  expect(formatPrice(150_000)).toBe("1\u00A0500\u00A0₽");
});

test("what was paid never reads as a ruble more", () => {
  expect(formatPaidPrice(12_345_699)).toBe("123\u00A0456\u00A0₽");
});

test.each([
  [0, "0"],
  [5, "0,05"],
  [-1, "−0,01"],
  [-250, "−2,50"],
  [123_456, "1\u00A0234,56"],
  [100_000_000, "1\u00A0000\u00A0000"],
])("%i kopecks read exactly as %s rubles", (kopecks, text) => {
  expect(formatRubExact(kopecks)).toBe(text);
});

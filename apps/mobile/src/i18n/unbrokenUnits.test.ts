/*
 * Checks which spaces become unbreakable: those before "₽" or a unit, but not before a whole word
 * such as "минут".
 */
import { expect, test } from "vitest";
import { unbrokenUnits } from "./unbrokenUnits";

test.each([
  ["Ставка, ₽/час", "Ставка,~₽/час"],
  ["До 2,4 млн ₽ в год", "До 2,4 млн~₽ в год"],
  ["900 ₽/ч × 3 ч", "900~₽/ч × 3~ч"],
  ["Дальше 500 м от адреса", "Дальше 500~м от адреса"],
  ["5 минут, 2 человека, метро м. Лесная", "5 минут, 2 человека, метро м. Лесная"],
])("%s", (text, shown) => {
  // "~" makes the unbreakable space visible in the table.
  expect(unbrokenUnits(text)).toBe(shown.replaceAll("~", "\u00A0"));
});

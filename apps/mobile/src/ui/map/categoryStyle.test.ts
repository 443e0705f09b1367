import { expect, test } from "vitest";
import { categoryStyle } from "./categoryStyle";

test.each([
  ["CARGO", "CARGO_KMU", "#0E7490"],
  ["REPAIR", "REPAIR_PRO", "#44403C"],
  ["REPAIR", "NEW_ONE", "#78716C"],
  ["TUTOR", null, "#7C3AED"],
  ["NEW_ONE", undefined, "#888780"],
  ["constructor", null, "#888780"],
  [null, null, "#888780"],
])("a pin of %s and %s is %s", (category, subcategory, color) => {
  expect(categoryStyle(category, subcategory).bg).toBe(color);
});

/*
 * Checks that a known subcategory decides, that otherwise its category does, and that an unknown
 * category gives false.
 */
import { expect, it } from "vitest";
import { answer, cache, render } from "#/testing/hooks";

const { useCategoryRequiresIp } = await import("./categories");

it.each([
  ["CARGO", "CARGO_TRUCK", true],
  ["CARGO", "CARGO_UNKNOWN", false],
  ["HOME", null, true],
  [null, "CARGO_TRUCK", false],
  ["OTHER", undefined, false],
])("tells whether %s %s is for entrepreneurs only", (category, subcategory, expected) => {
  answer({});
  // The catalogue goes straight into the cache, under the key of the hook's default city.
  cache.setQueryData(["categories", "active", "Тверь"], {
    items: [
      { code: "CARGO", requiresIp: false, children: [{ code: "CARGO_TRUCK", requiresIp: true }] },
      { code: "HOME", requiresIp: true, children: [] },
    ],
  });
  expect(render(() => useCategoryRequiresIp(category, subcategory)).current).toBe(expected);
});

import { expect, test } from "vitest";
import { formatDistance } from "./distance";

test.each([
  [4, "0 м"],
  [996, "1000 м"],
  [1000, "1.0 км"],
  [12_345, "12.3 км"],
])("%d metres read %s", (metres, text) => {
  expect(formatDistance(metres)).toBe(text);
});

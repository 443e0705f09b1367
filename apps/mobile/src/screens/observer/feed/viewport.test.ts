import { expect, test } from "vitest";
import { computeBbox } from "./viewport";

test.each([
  [12, "35.85218,56.80223,35.98302,56.91517"],
  [10, "35.77760,56.71870,36.05760,56.99870"],
  [16, "35.91351,56.85470,35.92169,56.86270"],
])("the box around Tver at zoom %d", (zoom, bbox) => {
  expect(computeBbox(56.8587, 35.9176, zoom)).toBe(bbox);
});

import { expect, test } from "vitest";
import { searchRadiusOptions } from "./searchRadius";

test.each([
  [5_000, ["3 км", "5 км", "10 км", "15 км", "30 км"]],
  [700, ["700 м", "3 км", "5 км", "10 км", "15 км", "30 км"]],
  [12_500, ["3 км", "5 км", "10 км", "13 км", "15 км", "30 км"]],
])("a radius of %d m is offered among the usual ones", (current, labels) => {
  expect(searchRadiusOptions(current).map(({ label }) => label)).toEqual(labels);
});

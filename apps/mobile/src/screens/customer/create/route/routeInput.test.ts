import { expect, test } from "vitest";
import { cargoDimensionsText } from "./routeInput";
import { makeRoutePoint } from "./routePoints";

test("sizes read as one line", () => {
  const point = makeRoutePoint("pickup");
  const sized = { cargoLengthM: " 1,2 ", cargoVolumeM3: "3", cargoDimensions: "ящик" };
  expect(cargoDimensionsText({ ...point, ...sized })).toBe("Длина: 1,2 м; объём: 3 м³; ящик");
  expect(cargoDimensionsText(point)).toBeNull();
});

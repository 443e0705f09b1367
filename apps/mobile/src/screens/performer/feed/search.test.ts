import { expect, test } from "vitest";
import { radiusToZoom, searchOf, widerRadius, widerViewport, zoomToRadiusM } from "./search";

const home = { lat: 56.85, lng: 35.91 };
const viewport = { lat: 56.9, lng: 36, radiusM: 6268 };
const nothing = { viewport: null, category: null, position: null };

test.each([
  ["nothing is known", nothing, {}],
  ["a category", { ...nothing, category: "COURIER" }, { category: "COURIER" }],
  [
    "a position",
    { ...nothing, position: home },
    { ...home, originLat: home.lat, originLng: home.lng },
  ],
  [
    "a map, while distances are still told from the device",
    { ...nothing, viewport, position: home },
    { ...viewport, originLat: home.lat, originLng: home.lng },
  ],
])("searches by %s", (_name, inputs, search) => {
  expect(searchOf(inputs)).toEqual(search);
});

test.each([
  [8, 50_000],
  [10, 25_073],
  [12, 6268],
  [15, 784],
  [16, 500],
])("a map over Tver at zoom %d searches within %d m", (zoom, radius) => {
  expect(zoomToRadiusM(56.8587, zoom)).toBe(radius);
});

test("a map opened for a radius shows at least that radius", () => {
  expect(radiusToZoom(56.8587, 6268)).toBe(12);
  expect(radiusToZoom(56.8587, 15_000)).toBe(10);
});

test.each([
  [undefined, 15_000, 10_000],
  [5_000, 15_000, 10_000],
  [20_000, 50_000, 30_000],
  [30_000, 50_000, undefined],
])("after %s m the map looks %d m far and the list %s", (applied, onMap, inList) => {
  expect(widerViewport(home, applied)).toEqual({ ...home, radiusM: onMap });
  expect(widerRadius(applied)).toBe(inList);
});

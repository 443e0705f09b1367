import { expect, test } from "vitest";
import { haversineMeters } from "./distance";

test.each([
  ["one place", { lat: 56.8587, lng: 35.9176 }, { lat: 56.8587, lng: 35.9176 }, 0],
  ["a degree of latitude", { lat: 10, lng: 20 }, { lat: 11, lng: 20 }, 111_195],
  ["a street in Tver", { lat: 56.8587, lng: 35.917 }, { lat: 56.8587, lng: 35.918 }, 61],
  ["opposite ends of the earth", { lat: 0, lng: 0 }, { lat: 0, lng: 180 }, 20_015_087],
  // Rounding makes the value under the root slightly larger than 1 here.
  ["opposite ends off the equator", { lat: 45, lng: 0 }, { lat: -45, lng: 180 }, 20_015_087],
])("measures the way between %s", (_name, a, b, metres) => {
  expect(Math.round(haversineMeters(a, b))).toBe(metres);
});

export type Point = { lat: number; lng: number };

const EARTH_M = 6_371_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Exact enough within a city, as it treats the earth as flat. */
export function metresBetween(a: Point, b: Point): number {
  const north = radians(b.lat - a.lat);
  const east = radians(b.lng - a.lng) * Math.cos(radians(a.lat));
  return EARTH_M * Math.hypot(north, east);
}

export type GeoPoint = { lat: number; lng: number };

/** The task form warns about a meeting point at most this far from the task; in metres. */
export const MEETING_POINT_MIN_SEPARATION_M = 300;
/** How far from its true place a task may be shown before it is taken; in metres. */
export const FEED_OBFUSCATION_RADIUS_M = 200;

const earthDiameter = 12_742_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** Along a great circle. */
export function haversineMeters(a: GeoPoint, b: GeoPoint): number {
  const north = Math.sin(radians(b.lat - a.lat) / 2) ** 2;
  const east = Math.sin(radians(b.lng - a.lng) / 2) ** 2;
  const h = north + east * Math.cos(radians(a.lat)) * Math.cos(radians(b.lat));
  return earthDiameter * Math.asin(Math.min(1, Math.sqrt(h)));
}

import type { GeoPoint } from "#/ui/geo/distance";

type Opened = { initialLat?: unknown; initialLng?: unknown } | undefined;

const isWithin = (value: unknown, limit: number): value is number =>
  typeof value === "number" && Math.abs(value) <= limit;

/** Where the picker opens. The values may come from a link, so they can be anything. */
export function openingPoint({ initialLat, initialLng }: Opened = {}): GeoPoint | null {
  return isWithin(initialLat, 90) && isWithin(initialLng, 180)
    ? { lat: initialLat, lng: initialLng }
    : null;
}

import type { GeoPoint } from "#/ui/geo/distance";

type Opened = { initialLat?: unknown; initialLng?: unknown } | undefined;

const isWithin = (value: unknown, limit: number): value is number =>
  typeof value === "number" && Math.abs(value) <= limit;

/** Where the picker opens. Any page may hold a link to it, and a link's values are texts. */
export function openingPoint({ initialLat, initialLng }: Opened = {}): GeoPoint | null {
  return isWithin(initialLat, 90) && isWithin(initialLng, 180)
    ? { lat: initialLat, lng: initialLng }
    : null;
}

import type { ObserverZone } from "@quorvel/contract/observer";
import type { GeoPoint } from "#/ui/geo/distance";
import { TVER_CENTER } from "#/ui/map/yandexMap";

/** What a map shows: `bbox` is west, south, east and north, in degrees. */
export type ZoneView = { center: GeoPoint; zoom: number; bbox: string };

const center = { lat: TVER_CENTER.lat, lng: TVER_CENTER.lon };

/** Where a zone opens. */
export const OBSERVER_ZONE_DEFAULTS: Record<ObserverZone["scopeType"], ZoneView> = {
  city: { center, zoom: 12, bbox: "35.84,56.80,35.96,56.92" },
  region: { center, zoom: 10, bbox: "35.70,56.70,35.95,56.95" },
};

const clamp = (value: number, min: number, max: number) => Math.max(min, Math.min(value, max));

/** At the equator and zoom 0, where a map of the whole earth is 256 points wide. */
const METRES_PER_POINT = 156_543.03392;
const METRES_PER_DEGREE = 111_000;
/** Half of a phone's map, in points. */
const [HALF_WIDTH, HALF_HEIGHT] = [190, 300];
const [NEAREST, FURTHEST] = [0.004, 0.14];

const cosOf = (lat: number) => Math.cos((lat * Math.PI) / 180);

/** How many degrees of latitude lie under a point of the screen. */
export const degreesPerPoint = (lat: number, zoom: number): number =>
  (METRES_PER_POINT * cosOf(lat)) / 2 ** zoom / METRES_PER_DEGREE;

/** The box around a camera's centre: the same for every phone, whatever the size of its map. */
export function computeBbox(lat: number, lon: number, zoom: number): string {
  const cos = cosOf(lat);
  const perPoint = degreesPerPoint(lat, zoom);
  const high = clamp(HALF_HEIGHT * perPoint, NEAREST, FURTHEST);
  const wide = clamp((HALF_WIDTH * perPoint) / Math.max(0.1, cos), NEAREST, FURTHEST);
  return [lon - wide, lat - high, lon + wide, lat + high]
    .map((degrees) => degrees.toFixed(5))
    .join(",");
}

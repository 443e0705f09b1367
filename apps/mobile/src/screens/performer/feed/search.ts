import { TASKS_FEED_MAX_RADIUS_M } from "@quorvel/contract/feed-radius";
import type { FeedSearch } from "#/api/keys";
import type { GeoPoint } from "#/ui/geo/distance";
import { TVER_CENTER } from "#/ui/map/yandexMap";
import { DEFAULT_SEARCH_RADIUS_M, MAX_SEARCH_RADIUS_M } from "../searchRadius";

/** Where the map looks. */
export type Viewport = GeoPoint & { radiusM: number };

type Inputs = {
  /** Null while the list is shown. */
  viewport: Viewport | null;
  category: string | null;
  position: GeoPoint | null;
};

/** Without a position the server searches around the performer's home, in their saved radius. */
export const searchOf = ({ viewport, category, position }: Inputs): FeedSearch => ({
  ...(viewport ?? position),
  ...(position && { originLat: position.lat, originLng: position.lng }),
  ...(category !== null && { category }),
});

/** Half the width that a map's search covers, in pixels of the screen. */
const FEED_MAP_HALF_WIDTH_PX = 300;
const FEED_MAP_MIN_RADIUS_M = 500;

/** How many metres a pixel of the map covers at zoom 0. */
const groundResolution = (lat: number) => 156_543.033_92 * Math.cos((lat * Math.PI) / 180);

export function zoomToRadiusM(lat: number, zoom: number): number {
  const radius = Math.round((FEED_MAP_HALF_WIDTH_PX * groundResolution(lat)) / 2 ** zoom);
  return Math.min(TASKS_FEED_MAX_RADIUS_M, Math.max(FEED_MAP_MIN_RADIUS_M, radius));
}

/** The closest whole zoom at which the radius is in view. */
export const radiusToZoom = (lat: number, radiusM: number): number =>
  // A radius is rounded to metres, so a zoom computed back from it may lie just below itself.
  Math.floor(Math.log2((FEED_MAP_HALF_WIDTH_PX * groundResolution(lat)) / radiusM) + 0.01);

/** What the map shows when it is opened for the first time. */
export const startViewport: Viewport = {
  lat: TVER_CENTER.lat,
  lng: TVER_CENTER.lon,
  radiusM: zoomToRadiusM(TVER_CENTER.lat, TVER_CENTER.zoom),
};

/** How much wider the map looks after a search without a result. */
const SHOW_MAP_RADIUS_FACTOR = 3;

/** Wider than the radius in which nothing was found. */
export const widerViewport = (
  position: GeoPoint | null,
  appliedRadiusM = DEFAULT_SEARCH_RADIUS_M,
): Viewport => ({
  ...(position ?? { lat: startViewport.lat, lng: startViewport.lng }),
  radiusM: Math.min(appliedRadiusM * SHOW_MAP_RADIUS_FACTOR, TASKS_FEED_MAX_RADIUS_M),
});

/** The next radius to search in, or nothing when the largest one is reached. */
export function widerRadius(appliedRadiusM = DEFAULT_SEARCH_RADIUS_M): number | undefined {
  const wider = Math.min(appliedRadiusM * 2, MAX_SEARCH_RADIUS_M);
  return wider > appliedRadiusM ? wider : undefined;
}

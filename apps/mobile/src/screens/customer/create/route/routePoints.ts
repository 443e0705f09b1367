import { ROUTE_MAX_POINTS } from "@quorvel/contract/route";
import {
  isLoading,
  isUnloading,
  type RoutePointOperation,
} from "@quorvel/contract/route-operation";
import { randomUuid } from "#/platform/system/uuid";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";

/**
 * A stop of a cargo route as the customer composes it, texts and numbers as typed. The first point
 * is the place of the task itself. It always loads, whatever its `operation` says.
 */
export type RoutePointDraft = {
  key: string;
  operation: RoutePointOperation;
  address: string;
  location: GeoPoint | null;
  /** The name of the batch loaded here. */
  title: string;
  instructions: string;
  briefPhotos: string[];
  briefPhotoUris: Record<string, string>;
  cargoDescription: string;
  contactName: string;
  /** Ten digits, without the country code. */
  contactPhone: string;
  /** "HH:MM" or empty. */
  windowFrom: string;
  windowTo: string;

  cargoPlaces?: string;
  cargoWeightKg?: string;
  cargoPackaging?: string;
  cargoLengthM?: string;
  cargoHeightM?: string;
  cargoWidthM?: string;
  cargoVolumeM3?: string;
  /** Sizes as free text, from an earlier version of the form. */
  cargoDimensions?: string;
  loader?: "carrier" | "shipper" | "third_party";
  loaderName?: string;
  unloader?: "carrier" | "recipient" | "third_party";
  unloaderName?: string;
  /** The earlier points whose batches are unloaded here. */
  pickupKeys?: string[];
  /** Whether the map found an address for the point set on it. */
  mapPinAddressResolved?: boolean;
};

export const makeRoutePoint = (operation: RoutePointOperation): RoutePointDraft => ({
  key: randomUuid(),
  operation,
  address: "",
  location: null,
  title: "",
  instructions: "",
  briefPhotos: [],
  briefPhotoUris: {},
  cargoDescription: "",
  contactName: "",
  contactPhone: "",
  windowFrom: "",
  windowTo: "",
});

export function seedRoute(): RoutePointDraft[] {
  const from = makeRoutePoint("pickup");
  return [from, { ...makeRoutePoint("dropoff"), pickupKeys: [from.key] }];
}

export const canAddRoutePoint = (points: readonly RoutePointDraft[]): boolean =>
  points.length < ROUTE_MAX_POINTS;

/** What happens at a point: the first one always loads. */
export const operationAt = (point: RoutePointDraft, index: number): RoutePointOperation =>
  index === 0 ? "pickup" : point.operation;

export const resolvedRoutePoint = (
  point: RoutePointDraft,
  index: number,
  taskPoint: GeoPoint | null,
): GeoPoint | null => (index === 0 ? taskPoint : point.location);

/** The places of the route in their order, without the points that have none yet. */
export const resolvedRouteGeometry = (
  points: readonly RoutePointDraft[],
  taskPoint: GeoPoint | null,
): GeoPoint[] =>
  points.flatMap((point, index) => resolvedRoutePoint(point, index, taskPoint) ?? []);

/** The length of the route in straight lines. */
export function routeTotalMeters(
  points: readonly RoutePointDraft[],
  taskPoint: GeoPoint | null,
): number {
  const places = resolvedRouteGeometry(points, taskPoint);
  return places.reduce((total, place, index) => {
    const before = places[index - 1];
    return before ? total + haversineMeters(before, place) : total;
  }, 0);
}

/** The batches that can be unloaded at a point: they were loaded before it. */
export function unloadedKeys(points: readonly RoutePointDraft[], index: number): string[] {
  const point = points[index];
  if (!point || !isUnloading(operationAt(point, index))) return [];
  const loaded = new Set(
    points
      .slice(0, index)
      .filter((earlier, at) => isLoading(operationAt(earlier, at)))
      .map(({ key }) => key),
  );
  return (point.pickupKeys ?? []).filter((key) => loaded.has(key));
}

/**
 * Drops the links to batches that a change of the route has made impossible. Gives the same list
 * when there is nothing to drop.
 */
export function normalizeRoutePickups(points: RoutePointDraft[]): RoutePointDraft[] {
  let changed = false;
  const normal = points.map((point, index) => {
    const pickupKeys = unloadedKeys(points, index);
    if (pickupKeys.length === (point.pickupKeys?.length ?? 0)) return point;
    changed = true;
    return { ...point, pickupKeys };
  });
  return changed ? normal : points;
}

import type { CargoPointDetails } from "@quorvel/contract/cargo-point";
import { ROUTE_MAX_POINTS, type RoutePointInput } from "@quorvel/contract/route";
import {
  isLoading,
  isUnloading,
  type RoutePointOperation,
} from "@quorvel/contract/route-operation";
import { extractDigits, toBackendPhone } from "../../../i18n/phone";
import { randomUuid } from "../../../platform/system/uuid";
import { type GeoPoint, haversineMeters } from "../../../ui/geo/distance";

/**
 * A stop of a cargo route as the customer composes it, texts and numbers as typed. The first point
 * is where the task itself is, and always a loading point, whatever it says.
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
  /** National digits. */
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
  /** Sizes in words, from an earlier form. */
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

/** What really happens at a point. */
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

/** Along straight lines. */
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
function unloadedKeys(points: readonly RoutePointDraft[], index: number): string[] {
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

const written = (value: string | undefined): string | null => value?.trim() || null;
const decimal = (value: string | undefined): string | null =>
  written(value)?.replace(",", ".") ?? null;

/** One line about the size of a batch. */
export function cargoDimensionsText(point: RoutePointDraft): string | null {
  const sizes = [
    ["Длина: ", point.cargoLengthM, " м"],
    ["высота: ", point.cargoHeightM, " м"],
    ["ширина: ", point.cargoWidthM, " м"],
    ["объём: ", point.cargoVolumeM3, " м³"],
    ["", point.cargoDimensions, ""],
  ] as const;
  const known = sizes.flatMap(([name, value, unit]) =>
    written(value) ? `${name}${written(value)}${unit}` : [],
  );
  return known.length > 0 ? known.join("; ") : null;
}

/** A point's cargo as it is sent; its numbers may still be malformed. */
export function pointCargo(
  point: RoutePointDraft,
  points: readonly RoutePointDraft[],
): CargoPointDetails {
  const index = points.findIndex(({ key }) => key === point.key);
  const operation = operationAt(point, index);
  const places = point.cargoPlaces ?? "";
  const loads = isLoading(operation);
  const unloads = isUnloading(operation);
  const batch = (value: string | null) => (loads ? value : null);
  return {
    places: loads && /^\d+$/.test(places) ? Number(places) : null,
    estimatedWeightKg: batch(decimal(point.cargoWeightKg)),
    packaging: batch(written(point.cargoPackaging)),
    dimensions: batch(cargoDimensionsText(point)),
    lengthM: batch(decimal(point.cargoLengthM)),
    heightM: batch(decimal(point.cargoHeightM)),
    widthM: batch(decimal(point.cargoWidthM)),
    volumeM3: batch(decimal(point.cargoVolumeM3)),
    loader: (loads && point.loader) || null,
    loaderName: loads && point.loader === "third_party" ? written(point.loaderName) : null,
    unloader: (unloads && point.unloader) || null,
    unloaderName: unloads && point.unloader === "third_party" ? written(point.unloaderName) : null,
    pickupSeqs: unloadedKeys(points, index).map(
      (key) => points.findIndex((other) => other.key === key) + 1,
    ),
  };
}

type FirstPoint = { point: GeoPoint; address: string; addressDetails: string };

/** The route as it is sent. The task's own place is its first point. */
export function toRouteInput(
  points: readonly RoutePointDraft[],
  first: FirstPoint,
): RoutePointInput[] {
  return points.map((point, index) => {
    const location = resolvedRoutePoint(point, index, first.point);
    if (!location) throw new Error("ROUTE_POINT_WITHOUT_LOCATION");
    const phone = extractDigits(point.contactPhone);
    return {
      operation: operationAt(point, index),
      cargo: pointCargo(point, points),
      address: (index === 0 ? first.address : point.address).trim(),
      location,
      ...(point.briefPhotos.length > 0 && { briefPhotos: point.briefPhotos }),
      ...given({
        addressDetails: index === 0 ? first.addressDetails : "",
        title: point.title,
        instructions: point.instructions,
        cargoDescription: point.cargoDescription,
        contactName: point.contactName,
        contactPhone: phone.length === 10 ? toBackendPhone(phone) : "",
        windowFrom: point.windowFrom,
        windowTo: point.windowTo,
      }),
    };
  });
}

/** Only the texts that say something. */
function given<Name extends string>(texts: Record<Name, string>): Partial<Record<Name, string>> {
  const filled: Partial<Record<Name, string>> = {};
  for (const name in texts) {
    const text = texts[name].trim();
    if (text) filled[name] = text;
  }
  return filled;
}

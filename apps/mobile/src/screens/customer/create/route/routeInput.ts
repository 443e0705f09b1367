import type { CargoPointDetails } from "@quorvel/contract/cargo-point";
import type { RoutePointInput } from "@quorvel/contract/route";
import { isLoading, isUnloading } from "@quorvel/contract/route-operation";
import { extractDigits, toBackendPhone } from "#/i18n/phone";
import type { GeoPoint } from "#/ui/geo/distance";
import { operationAt, type RoutePointDraft, resolvedRoutePoint, unloadedKeys } from "./routePoints";

/* The points as they are sent. */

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

/** Leaves out empty texts. */
function given<Name extends string>(texts: Record<Name, string>): Partial<Record<Name, string>> {
  const filled: Partial<Record<Name, string>> = {};
  for (const name in texts) {
    const text = texts[name].trim();
    if (text) filled[name] = text;
  }
  return filled;
}

import type { GeoPoint } from "../../geo/distance";

/** Within a metre. A map reports the place that it was sent to with other last digits. */
export const isSamePlace = (one: GeoPoint, other: GeoPoint) =>
  Math.abs(one.lat - other.lat) < 1e-5 && Math.abs(one.lng - other.lng) < 1e-5;

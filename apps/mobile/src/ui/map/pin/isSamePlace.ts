import type { GeoPoint } from "../../geo/distance";

/** Within a metre: a map reports the position that it was given with slightly different digits. */
export const isSamePlace = (one: GeoPoint, other: GeoPoint) =>
  Math.abs(one.lat - other.lat) < 1e-5 && Math.abs(one.lng - other.lng) < 1e-5;

import type { MapPoint } from "#/platform/map/mapView.types";
import type { GeoPoint } from "../geo/distance";

/** Converts a point of the application to the map library's form. */
export const mapPoint = ({ lat, lng }: GeoPoint): MapPoint => ({ lat, lon: lng });

import type { MapPoint } from "#/platform/map/mapView.types";
import type { GeoPoint } from "../geo/distance";

/** The map library's name for a point of the application. */
export const mapPoint = ({ lat, lng }: GeoPoint): MapPoint => ({ lat, lon: lng });

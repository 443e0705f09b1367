import type { RoutePointView } from "@quorvel/contract/route";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";

type Stop = Pick<RoutePointView, "seq" | "location" | "arrivedAt">;

/** The points still to be reached: the nearest first, the others in the route's order. */
export function orderCargoNavigatorPoints<Point extends Stop>(
  points: readonly Point[],
  position: GeoPoint,
): Point[] {
  const left = points.filter(({ arrivedAt }) => !arrivedAt).sort((a, b) => a.seq - b.seq);
  let nearest = left[0];
  let least = Number.POSITIVE_INFINITY;
  for (const point of left) {
    const meters = haversineMeters(position, point.location);
    if (meters < least) [nearest, least] = [point, meters];
  }
  return nearest ? [nearest, ...left.filter((point) => point !== nearest)] : [];
}

/** The link by which the navigator builds a route through the points; null without any. */
export function buildYandexNavigatorRouteUrl(
  from: GeoPoint,
  points: readonly Pick<Stop, "location">[],
): string | null {
  const destination = points.at(-1);
  if (!destination) return null;
  const named = (name: string, { lat, lng }: GeoPoint) => [
    `lat_${name}=${lat}`,
    `lon_${name}=${lng}`,
  ];
  const parameters = [
    ...named("from", from),
    ...points.slice(0, -1).flatMap(({ location }, index) => named(`via_${index}`, location)),
    ...named("to", destination.location),
  ];
  return `yandexnavi://build_route_on_map?${parameters.join("&")}`;
}

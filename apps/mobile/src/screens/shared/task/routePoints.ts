import type { RoutePointView } from "@quorvel/contract/route";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";

/** A carrier at most this far from a route point counts as being there; in metres. */
export const ROUTE_ARRIVAL_RADIUS_M = 500;

/**
 * The route point at which a device stands, if any. The preferred one wins among points at the same
 * place.
 */
export function nearestRoutePoint<Point extends Pick<RoutePointView, "seq" | "location">>(
  points: readonly Point[],
  position: GeoPoint,
  preferredSeq?: number,
): Point | undefined {
  const near = points
    .map((point) => ({ point, meters: haversineMeters(point.location, position) }))
    .filter(({ meters }) => meters <= ROUTE_ARRIVAL_RADIUS_M)
    .sort((a, b) => a.meters - b.meters || a.point.seq - b.point.seq);
  const nearest = near[0];
  if (!nearest) return undefined;
  const preferred = near.find(({ point }) => point.seq === preferredSeq);
  return preferred && preferred.meters - nearest.meters < 1 ? preferred.point : nearest.point;
}

import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";
import { RouteMap } from "#/ui/map/RouteMap";
import { TrackedRouteMap } from "./TrackedRouteMap";

type Props = {
  taskId: string;
  route: RouteView;
  /** The map also shows where the performer is. */
  isTracked: boolean;
  showUserPosition?: boolean;
  /** The map is as wide as the screen, which tells the route's length elsewhere. */
  wholeWidth?: boolean;
  /** The next stop, where the performer is heading. */
  heading?: GeoPoint | null;
};

export const ROUTE_MAP_HEIGHT = 220;

/** All stops on a map, the reached ones fainter. */
export function RouteOverview({ taskId, route, isTracked, ...look }: Props) {
  const { points } = route;
  const map = {
    points: points.map(({ seq, operation, location, arrivedAt }) => ({
      seq,
      operation,
      ...location,
      arrived: arrivedAt !== null,
    })),
    caption: look.wholeWidth ? null : routeLength(points),
    height: ROUTE_MAP_HEIGHT,
    testID: "task-route-map",
    ...look,
  };
  return isTracked ? <TrackedRouteMap taskId={taskId} {...map} /> : <RouteMap {...map} />;
}

/** The route's length, along straight lines from each point to the next. */
export function routeLength(points: readonly RoutePointView[]): string {
  const meters = points
    .slice(1)
    .reduce(
      (total, { location }, index) =>
        total + haversineMeters(points[index]?.location ?? location, location),
      0,
    );
  return fill(task_route.total, { km: (meters / 1000).toFixed(1) });
}

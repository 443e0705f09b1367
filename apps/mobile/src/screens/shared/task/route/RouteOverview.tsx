import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";
import { RouteMap } from "#/ui/map/RouteMap";
import { TrackedRouteMap } from "./TrackedRouteMap";

type Props = {
  taskId: string;
  route: RouteView;
  /** The performer is shown on it. */
  isTracked: boolean;
  showUserPosition?: boolean;
  /** From one side of the screen to the other; its length is told elsewhere. */
  wholeWidth?: boolean;
  /** The next stop. */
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

/** From each point to the next along a straight line. */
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

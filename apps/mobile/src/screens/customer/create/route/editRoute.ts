import { useCustCreateDraft } from "../draft";
import {
  canAddRoutePoint,
  makeRoutePoint,
  normalizeRoutePickups,
  type RoutePointDraft,
} from "./routePoints";

/* Changes of the draft's route. Each starts from the stored route: the drawn one may be older. */

function changeRoute(change: (points: RoutePointDraft[]) => RoutePointDraft[]): void {
  const { routePoints, set } = useCustCreateDraft.getState();
  set("routePoints", normalizeRoutePickups(change(routePoints)));
}

export const changePoint = (
  key: string,
  change: (point: RoutePointDraft) => Partial<RoutePointDraft>,
): void =>
  changeRoute((points) =>
    points.map((point) => (point.key === key ? { ...point, ...change(point) } : point)),
  );

export const patchPoint = (key: string, fields: Partial<RoutePointDraft>): void =>
  changePoint(key, () => fields);

export const addPoint = (): void =>
  changeRoute((points) =>
    canAddRoutePoint(points) ? [...points, makeRoutePoint("dropoff")] : points,
  );

export const removePoint = (key: string): void =>
  changeRoute((points) => points.filter((point) => point.key !== key));

/** One place up or down. The first point is the task's own and stays. */
export const movePoint = (key: string, step: -1 | 1): void =>
  changeRoute((points) => {
    const from = points.findIndex((point) => point.key === key);
    const [moved, other] = [points[from], points[from + step]];
    if (from < 1 || from + step < 1 || !moved || !other) return points;
    const next = [...points];
    next[from] = other;
    next[from + step] = moved;
    return next;
  });

import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import type { OutboxItem } from "#/session/outbox";
import { queuedFacts } from "../cargo/expectedPlaces";
import { openHandovers } from "../cargo/handovers";
import { queuedArrival } from "./queuedArrival";

type Route = Pick<RouteView, "points" | "facts" | "cargoVersion">;

/** The stops that the carrier has reached. Arrivals that still wait in the outbox count. */
export const reachedStops = (
  points: readonly RoutePointView[],
  items: readonly OutboxItem[],
  taskId: string,
): number[] =>
  points
    .filter(({ seq, arrivedAt }) => {
      const waiting = queuedArrival(items, taskId, seq);
      return arrivedAt !== null || (waiting !== undefined && waiting.state !== "conflicted");
    })
    .map(({ seq }) => seq);

/** Whether cargo of a point still has to be recorded. Records that wait in the outbox count. */
const hasOpenCargo = (
  { facts = [], cargoVersion }: Route,
  items: readonly OutboxItem[],
  taskId: string,
): ((point: RoutePointView) => boolean) => {
  const known = [...facts, ...queuedFacts(items, taskId)];
  return (point) => cargoVersion === 6 && openHandovers(point, known).length > 0;
};

/**
 * Where the carrier has something to do next: the stop they stand at until its cargo is recorded, else
 * the first one of the route that they haven't reached. Nothing once the route is done.
 */
export function nextStop(
  route: Route,
  items: readonly OutboxItem[],
  taskId: string,
): RoutePointView | undefined {
  const { points } = route;
  const reached = reachedStops(points, items, taskId);
  const isOpen = hasOpenCargo(route, items, taskId);
  return (
    points.find((point) => reached.includes(point.seq) && isOpen(point)) ??
    points.find(({ seq }) => !reached.includes(seq))
  );
}

/**
 * The stop whose missing cargo record makes the server refuse the performer's report: the next
 * stop, or else the first one that was skipped.
 */
export function unrecordedStop(
  route: Route,
  items: readonly OutboxItem[],
  taskId: string,
): RoutePointView | undefined {
  const isOpen = hasOpenCargo(route, items, taskId);
  const next = nextStop(route, items, taskId);
  return next && isOpen(next) ? next : route.points.find(isOpen);
}

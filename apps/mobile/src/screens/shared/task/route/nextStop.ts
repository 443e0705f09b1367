import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import type { OutboxItem } from "../../../../session/outbox";
import { queuedFacts } from "../cargo/expectedPlaces";
import { openHandovers } from "../cargo/handovers";
import { queuedArrival } from "./queuedArrival";

type Route = Pick<RouteView, "points" | "facts" | "cargoVersion">;

/** The stops that the carrier has come to, also where the server is still to hear of it. */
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

/**
 * Where the carrier has something to do next: the stop they stand at until its cargo is recorded, else
 * the first one of the route that they haven't reached. Nothing once the route is done.
 */
export function nextStop(
  { points, facts = [], cargoVersion }: Route,
  items: readonly OutboxItem[],
  taskId: string,
): RoutePointView | undefined {
  const reached = reachedStops(points, items, taskId);
  const known = [...facts, ...queuedFacts(items, taskId)];
  const isAtWork = (point: RoutePointView): boolean =>
    cargoVersion === 6 && reached.includes(point.seq) && openHandovers(point, known).length > 0;
  return points.find(isAtWork) ?? points.find(({ seq }) => !reached.includes(seq));
}

import {
  BATCH_WITHOUT_UNLOADING,
  type CargoRoutePoint,
  cargoRouteIssues,
} from "@quorvel/contract/cargo-route";
import { ROUTE_MIN_POINTS } from "@quorvel/contract/route";
import { isUnloading } from "@quorvel/contract/route-operation";
import { extractDigits } from "#/i18n/phone";
import { create } from "#/i18n/ru/mode/customer/create";
import type { GeoPoint } from "#/ui/geo/distance";
import type { PointPart } from "../gates";
import { isTime } from "../schedule";
import { pointCargo } from "./routeInput";
import { operationAt, type RoutePointDraft, resolvedRoutePoint } from "./routePoints";

/** What has to be corrected at a point, counted from 0, or in the route as a whole. */
export type RouteGate = { message: string } & (
  | {
      index: number;
      part: PointPart;
      /** The point whose card holds the field, if that is another one. */
      mendedAt?: number;
    }
  | { index: null }
);

/** The route in the form in which the contract's rules read it. */
export const cargoRoute = (points: readonly RoutePointDraft[]): CargoRoutePoint[] =>
  points.map((point, index) => ({
    operation: operationAt(point, index),
    title: point.title,
    cargo: pointCargo(point, points),
  }));

/**
 * What keeps a route from being ordered. `rootCargo` means that no subcategory, and so no vehicle,
 * is chosen.
 */
export function computeRouteGates(
  points: readonly RoutePointDraft[],
  taskPoint: GeoPoint | null,
  { rootCargo }: { rootCargo: boolean },
): RouteGate[] {
  const gates: RouteGate[] = [];
  const wholeRoute = (message: string) => gates.push({ index: null, message });
  if (points.length < ROUTE_MIN_POINTS) wholeRoute(create.gate_route_few);
  if (points.length === 0) wholeRoute(create.gate_route_pickup);
  if (!points.some((point, index) => isUnloading(operationAt(point, index)))) {
    wholeRoute(create.gate_route_dropoff);
  }

  const windowGate = windowsInOrder();
  points.forEach((point, index) => {
    const report = (part: PointPart, message: string) => gates.push({ index, part, message });
    if (!point.instructions.trim()) report("work", "заполните «Что нужно сделать»");
    if (!resolvedRoutePoint(point, index, taskPoint)) {
      report("work", "выберите адрес или точку на карте");
    }
    const window = windowGate(point, index === points.length - 1);
    if (window) report("work", window);
    const digits = extractDigits(point.contactPhone).length;
    if (digits !== 0 && digits !== 10) {
      report("contact", "введите телефон полностью или очистите поле");
    }
  });
  for (const issue of cargoRouteIssues(cargoRoute(points), rootCargo)) {
    const isTickMissing = issue.message === BATCH_WITHOUT_UNLOADING;
    const unloading = isTickMissing ? nextUnloading(points, issue.index) : undefined;
    gates.push({
      ...issue,
      part: "cargo",
      ...(unloading !== undefined && { mendedAt: unloading }),
    });
  }
  return gates;
}

function nextUnloading(points: readonly RoutePointDraft[], from: number): number | undefined {
  const at = points.findIndex((point, at) => at > from && isUnloading(operationAt(point, at)));
  return at < 0 ? undefined : at;
}

/** Checks the time windows in order: a point must not close before an earlier one opens. */
function windowsInOrder() {
  let earliest = "";
  return (
    { windowFrom: from, windowTo: to }: RoutePointDraft,
    last: boolean,
  ): string | undefined => {
    if (last && !(from && to)) {
      return "укажите начало и конец обязательного интервала последней точки";
    }
    if (!from !== !to) return "заполните обе границы интервала времени или очистите его";
    if (!from) return undefined;
    if (!isTime(from) || !isTime(to)) return create.gate_route_window_format;
    if (from >= to) return "конец интервала должен быть позже начала";
    if (from > earliest) earliest = from;
    return earliest > to
      ? "интервал заканчивается раньше, чем можно приехать с предыдущих точек"
      : undefined;
  };
}

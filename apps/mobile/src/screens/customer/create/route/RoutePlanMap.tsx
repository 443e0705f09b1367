import { memo } from "react";
import { shallow } from "zustand/shallow";
import { fill } from "#/i18n/fill";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { create } from "#/i18n/ru/mode/customer/create";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { RouteMap, type RouteMapPoint } from "#/ui/map/RouteMap";
import { useCustCreateDraft } from "../draft";
import { taskPoint } from "../place";
import { operationAt, resolvedRoutePoint, routeTotalMeters } from "./routePoints";

/** The route on a map, once two of its points have a place. */
export function RoutePlanMap() {
  const draft = useCustCreateDraft();
  const { routePoints } = draft;
  const start = taskPoint(draft);
  const placed = routePoints.flatMap((point, index): RouteMapPoint[] => {
    const place = resolvedRoutePoint(point, index, start);
    return place ? [{ ...place, seq: index + 1, operation: operationAt(point, index) }] : [];
  });
  if (placed.length < 2) return null;
  const km = (routeTotalMeters(routePoints, start) / 1000).toFixed(1);
  return (
    <CardWithHeader title={cargo_form.labels.map} bodyStyle={{ padding: 0 }}>
      <StillMap
        embedded
        points={placed}
        caption={fill(create.route_total, { km, count: routePoints.length })}
        note={create.route_total_hint}
        testID="cust-create-route-map"
      />
    </CardWithHeader>
  );
}

/** Redrawn only when the route changes, not at every letter typed into a point. */
const StillMap = memo(
  RouteMap,
  (was, is) =>
    was.caption === is.caption &&
    was.points.length === is.points.length &&
    was.points.every((point, at) => shallow(point, is.points[at])),
);

import { fill } from "../../../../i18n/fill";
import { cargo_form } from "../../../../i18n/ru/cargo_form";
import { create } from "../../../../i18n/ru/mode/customer/create";
import { CardWithHeader } from "../../../../ui/kit/CardWithHeader";
import { RouteMap, type RouteMapPoint } from "../../../../ui/map/RouteMap";
import { type CustCreateDraft, useCustCreateDraft } from "../draft";
import { taskPoint } from "../place";
import { operationAt, resolvedRoutePoint, routeTotalMeters } from "../routePoints";

/** The points that have a place, once there are two. */
export function RoutePlanMap() {
  // As a text it can be compared: a letter typed into a point doesn't draw the map anew.
  const placed = useCustCreateDraft((draft) => JSON.stringify(placedPoints(draft)));
  const count = useCustCreateDraft(({ routePoints }) => routePoints.length);
  const km = useCustCreateDraft((draft) =>
    (routeTotalMeters(draft.routePoints, taskPoint(draft)) / 1000).toFixed(1),
  );
  const points: RouteMapPoint[] = JSON.parse(placed);
  if (points.length < 2) return null;
  return (
    <CardWithHeader title={cargo_form.labels.map} bodyStyle={{ padding: 0 }}>
      <RouteMap
        embedded
        points={points}
        caption={fill(create.route_total, { km, count })}
        note={create.route_total_hint}
        testID="cust-create-route-map"
      />
    </CardWithHeader>
  );
}

const placedPoints = (draft: CustCreateDraft): RouteMapPoint[] =>
  draft.routePoints.flatMap((point, index) => {
    const place = resolvedRoutePoint(point, index, taskPoint(draft));
    return place ? { ...place, seq: index + 1, operation: operationAt(point, index) } : [];
  });

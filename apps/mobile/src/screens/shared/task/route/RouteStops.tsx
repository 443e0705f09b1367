/*
 * Lays out a route as one or two cards. An active task gets a first card with the progress, the
 * stops behind and the next stop; the card that follows has the heading, the other stops and the
 * map. The points are split into next, behind and ahead, which never overlap, so each stop is
 * drawn once. The split rests on the route together with the outbox items, and is made again when
 * either changes. One `useCargoRouteArrival` serves all stops.
 */
import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import { WAYBILL_TASK_STATUSES } from "@quorvel/contract/waybill";
import { StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { formatDayMonth, formatLocalHHmm } from "#/i18n/schedule";
import { useOutbox } from "#/session/outbox";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { InPlace } from "#/ui/kit/InPlace";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import type { TaskRouteCardProps } from "../TaskRouteCard";
import { NavigatorButton } from "./NavigatorButton";
import { nextStop, reachedStops } from "./nextStop";
import { RouteHeading } from "./RouteHeading";
import { RouteOverview, routeLength } from "./RouteOverview";
import { RoutePoint } from "./RoutePoint";
import { StopsBehind } from "./StopsBehind";
import { useCargoRouteArrival } from "./useCargoRouteArrival";
import { WaybillRow } from "./WaybillRow";

type Props = TaskRouteCardProps & {
  route: RouteView;
  /** The task is accepted or in progress. */
  isActive: boolean;
  onCargoPhotosPending: (seq: number, kind: "received" | "delivered") => void;
};

/**
 * The route with its addresses. While the task is active, the next stop comes first, opened. The
 * stops already reached fold into one line, and each stop ahead has a line of its own.
 */
export function RouteStops(props: Props) {
  const { taskId, taskStatus, route, isActive, isFollowed = false, arrivalOpensAt } = props;
  // Each of these is off unless the caller asks for it, so by default no arrival can be marked and
  // no navigator is offered.
  const { arriveEnabled = false, requireFull = false, showUserPosition = false } = props;
  const { points } = route;
  const { colors } = useTheme();
  const { busySeq, arrive, photos } = useCargoRouteArrival(taskId, points, taskStatus);
  // Picks out the number rather than the stop, so an outbox change that leaves the same stop next
  // causes no new render. It is undefined when the task is not active or no stop is left.
  const nextSeq = useOutbox(({ items }) =>
    isActive ? nextStop(route, items, taskId)?.seq : undefined,
  );
  // `useShallow` compares the lists item by item, so a new list with the same stops does not count
  // as a change.
  const reached = useOutbox(useShallow(({ items }) => reachedStops(points, items, taskId)));

  const next = points.find(({ seq }) => seq === nextSeq);
  // With stops 1 to 4, of which 1 and 2 are reached and 3 is next, this holds 1 and 2, and `ahead`
  // holds 4. A reached stop that is still the next one stays out of the fold. In a task that is
  // not active this is empty and `ahead` holds all points.
  const behind = isActive
    ? points.filter((point) => point !== next && reached.includes(point.seq))
    : [];
  const ahead = points.filter((point) => point !== next && !behind.includes(point));
  const isWayLeft = reached.length < points.length;
  // The key also matters where the next stop stands alone: when the next stop changes, a fresh
  // `RoutePoint` is mounted, and the open or folded state of the former one is not carried over.
  const draw = (point: RoutePointView) => (
    <RoutePoint
      key={`${taskId} ${point.id}`}
      taskId={taskId}
      route={route}
      point={point}
      place={point === next ? "next" : isActive ? "folded" : "open"}
      arriveEnabled={arriveEnabled}
      arriving={busySeq === point.seq}
      onArrive={() => arrive(point.seq)}
      arrivalPhotos={photos}
      onCargoPhotosPending={props.onCargoPhotosPending}
    />
  );
  // The keys here and on the map are needed because the two are drawn from an array whose order
  // depends on `arriveEnabled`.
  const stops = ahead.length > 0 && <View key="stops">{ahead.map(draw)}</View>;
  // When the route is followed, its length as text takes the place of the map.
  const map = isFollowed ? (
    <Text key="length" variant="label" color="textSecondary">
      {routeLength(points)}
    </Text>
  ) : (
    <RouteOverview
      key="map"
      taskId={taskId}
      route={route}
      isTracked={isActive && (props.trackPerformer ?? false)}
      showUserPosition={showUserPosition}
    />
  );
  const hasWaybill = taskStatus !== undefined && WAYBILL_TASK_STATUSES.includes(taskStatus);
  // Only the performer, who records something at each stop, is scrolled to the next one.
  const Place = arriveEnabled ? InPlace : View;
  return (
    <>
      {isActive && (
        <Place {...(arriveEnabled && { stage: nextSeq })}>
          <Card
            style={[styles.card, arriveEnabled && next && { borderColor: colors.brandPrimary }]}
          >
            <StopsBehind arrived={reached.length} total={points.length}>
              {behind.map(draw)}
            </StopsBehind>
            {next && draw(next)}
            {arrivalOpensAt && <ArrivalOpening at={arrivalOpensAt} />}
            {requireFull && isWayLeft && <NavigatorButton taskId={taskId} points={points} />}
          </Card>
        </Place>
      )}
      <Card style={styles.card}>
        <RouteHeading route={route} />
        {/* The driver has a navigator, so the list of stops comes before the map. */}
        {arriveEnabled ? [stops, map] : [map, stops]}
        {hasWaybill && <WaybillRow taskId={taskId} />}
      </Card>
    </>
  );
}

/**
 * Does not compare `at` with the clock: the line stays for as long as the parent passes
 * `arrivalOpensAt`.
 */
function ArrivalOpening({ at }: { at: Date }) {
  const { colors } = useTheme();
  const text = fill(task_route.arrival_available_at, {
    date: formatDayMonth(at),
    time: formatLocalHHmm(at),
  });
  return (
    <View testID="task-route-arrival-availability" style={styles.row}>
      <Icon name="clock" color={colors.textSecondary} />
      <Text variant="label" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.row },
  row: { flexDirection: "row", alignItems: "center", gap: space.item },
  text: { flex: 1 },
});

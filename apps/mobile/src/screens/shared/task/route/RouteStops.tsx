import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../../i18n/fill";
import { task_route } from "../../../../i18n/ru/task_route";
import { haversineMeters } from "../../../../ui/geo/distance";
import { Button } from "../../../../ui/kit/Button";
import { Text } from "../../../../ui/kit/Text";
import { RouteMap } from "../../../../ui/map/RouteMap";
import { space } from "../../../../ui/metrics";
import { Badge } from "../Badge";
import type { TaskRouteCardProps } from "../TaskRouteCard";
import { RoutePoint } from "./RoutePoint";
import { TrackedRouteMap } from "./TrackedRouteMap";
import { useCargoRouteArrival } from "./useCargoRouteArrival";
import { useNavigator } from "./useNavigator";

type Props = TaskRouteCardProps & {
  route: RouteView;
  /** The task is accepted or in progress. */
  isActive: boolean;
  onCargoPhotosPending: (seq: number, kind: "received" | "delivered") => void;
};

/** The route with its addresses: the map, the way into a navigator, and every stop. */
export function RouteStops(props: Props) {
  const { taskId, route, isActive, arriveEnabled = false, requireFull = false } = props;
  const { points } = route;
  const { busySeq, arrive, photos } = useCargoRouteArrival(taskId, points, props.taskStatus);
  const arrivedCount = points.filter(({ arrivedAt }) => arrivedAt).length;

  const map = {
    points: points.map(({ seq, operation, location, arrivedAt }) => ({
      seq,
      operation,
      ...location,
      arrived: arrivedAt !== null,
    })),
    showUserPosition: props.showUserPosition ?? false,
    caption: fill(task_route.total, { km: straightKm(points) }),
    testID: "task-route-map",
  };
  return (
    <>
      {props.trackPerformer && isActive ? (
        <TrackedRouteMap taskId={taskId} {...map} />
      ) : (
        <RouteMap {...map} />
      )}
      {requireFull && isActive && arrivedCount < points.length && (
        <NavigatorButton taskId={taskId} points={points} />
      )}
      {arriveEnabled && (
        <Badge
          label={fill(task_route.progress, { arrived: arrivedCount, total: points.length })}
          variant="info"
        />
      )}
      {points.map((point) => (
        <RoutePoint
          key={`${taskId} ${point.id}`}
          taskId={taskId}
          route={route}
          point={point}
          arriveEnabled={arriveEnabled}
          arriving={busySeq === point.seq}
          onArrive={() => arrive(point.seq)}
          arrivalPhotos={photos}
          onCargoPhotosPending={props.onCargoPhotosPending}
        />
      ))}
    </>
  );
}

function NavigatorButton({ taskId, points }: { taskId: string; points: RoutePointView[] }) {
  const navigator = useNavigator(taskId, points);
  return (
    <View style={styles.navigator}>
      <Button
        label={task_route.open_navigator}
        variant="secondaryOutlined"
        loading={navigator.busy}
        onPress={navigator.open}
        testID="task-route-open-navigator"
      />
      <Text variant="small" color="textSecondary">
        {task_route.navigator_hint}
      </Text>
    </View>
  );
}

/** From each point to the next along a straight line. */
function straightKm(points: readonly RoutePointView[]): string {
  const meters = points
    .slice(1)
    .reduce(
      (total, { location }, index) =>
        total + haversineMeters(points[index]?.location ?? location, location),
      0,
    );
  return (meters / 1000).toFixed(1);
}

const styles = StyleSheet.create({ navigator: { gap: space.line } });

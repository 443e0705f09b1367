import type { RouteView } from "@quorvel/contract/route";
import type { TaskStatus } from "@quorvel/contract/shared";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useCategoryRequiresIp } from "#/api/categories";
import { POLL_MS } from "#/api/freshness";
import { useTaskRoute } from "#/api/route";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { task_route } from "#/i18n/ru/task_route";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { CargoVehicleCard } from "./CargoVehicleCard";
import { RouteHeading } from "./route/RouteHeading";
import { RoutePreview } from "./route/RoutePreview";
import { RouteStops } from "./route/RouteStops";
import { useCargoPhotoMarks } from "./route/useCargoPhotoMarks";

export type TaskRouteCardProps = {
  taskId: string;
  category?: string | null;
  subcategoryCode?: string | null;
  taskStatus?: TaskStatus;
  /** For the performer of the task: the route with its addresses, and the way into a navigator. */
  requireFull?: boolean;
  /** The user is the task's customer. */
  customer?: boolean;
  /** Shows the customer where the performer is. */
  trackPerformer?: boolean;
  /** The performer may mark arrivals. */
  arriveEnabled?: boolean;
  /** When the performer may begin to mark arrivals, if that is still ahead. */
  arrivalOpensAt?: Date | null;
  /** Shows the device's own position on the map. */
  showUserPosition?: boolean;
  /** The screen around the card already shows the vehicle, and the performer on a map. */
  isFollowed?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The route of a transport task, for either side. Draws nothing for other tasks. */
export function TaskRouteCard(props: TaskRouteCardProps) {
  const isTransport = useCategoryRequiresIp(props.category, props.subcategoryCode);
  return isTransport ? <TransportRoute {...props} /> : null;
}

function TransportRoute(props: TaskRouteCardProps) {
  const { taskId, taskStatus, requireFull = false, customer = false, style } = props;
  const { isFollowed = false } = props;
  const isActive = taskStatus === "accepted" || taskStatus === "in_progress";
  const photoMarks = useCargoPhotoMarks();
  const query = useTaskRoute(taskId, {
    requireFull,
    refetchInterval: (known) =>
      photoMarks.intervalFor(known?.facts) ?? (isActive ? POLL_MS.usual : false),
  });
  const route = query.data;
  if (!route) {
    if (!requireFull) return null;
    return <RouteMissing onRetry={query.isError ? () => void query.refetch() : undefined} />;
  }
  if (route.summary.totalPoints === 0) return null;
  const vehicle = route.selectedVehicle && !isFollowed && (
    <CargoVehicleCard vehicle={route.selectedVehicle} customer={customer} />
  );
  return (
    <View style={[styles.column, style]}>
      {customer && vehicle}
      {route.points.length === 0 ? (
        <Card style={styles.card}>
          <RouteHeading route={route} />
          <HiddenRoute route={route} />
        </Card>
      ) : (
        <RouteStops
          {...props}
          route={route}
          isActive={isActive}
          onCargoPhotosPending={photoMarks.add}
        />
      )}
      {/* Performers know their own vehicle, so for them it comes last. */}
      {!customer && vehicle}
    </View>
  );
}

function RouteMissing({ onRetry }: { onRetry: (() => void) | undefined }) {
  return (
    <Card style={styles.card}>
      <Text color="textSecondary">{onRetry ? task_route.load_error : task_route.loading}</Text>
      {onRetry && <Button label={common.retry} variant="secondary" onPress={onRetry} />}
    </Card>
  );
}

/** What performers see of the route before they take the task. */
function HiddenRoute({ route }: { route: RouteView }) {
  const { approxKm } = route.summary;
  if (route.previewPoints?.length) {
    return <RoutePreview points={route.previewPoints} approxKm={approxKm} />;
  }
  return (
    <>
      {approxKm !== undefined && <Text>{fill(task_route.summary_km, { km: approxKm })}</Text>}
      <Text variant="label" color="textSecondary">
        {task_route.summary_hidden}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.row },
  card: { gap: space.row },
});

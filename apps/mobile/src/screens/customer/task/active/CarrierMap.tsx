import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { useTaskRoute } from "#/api/route";
import { nextStop } from "#/screens/shared/task/route/nextStop";
import { ROUTE_MAP_HEIGHT, RouteOverview } from "#/screens/shared/task/route/RouteOverview";

/** Where the carrier is on the route. */
export function CarrierMap({ task }: { task: TaskCustomerView }) {
  const { data: route, isPending } = useTaskRoute(task.id);
  // Keeps the map's place free, so that nothing below moves when the map appears.
  if (isPending) return <View style={styles.place} />;
  if (!route?.points.length) return null;
  const next = nextStop(route, [], task.id);
  return (
    <RouteOverview
      wholeWidth
      isTracked
      taskId={task.id}
      route={route}
      heading={next?.location ?? null}
    />
  );
}

const styles = StyleSheet.create({ place: { height: ROUTE_MAP_HEIGHT } });

import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useTaskRoute } from "../../../../api/route";
import { nextStop } from "../../../shared/task/route/nextStop";
import { RouteOverview } from "../../../shared/task/route/RouteOverview";

/** Where the carrier is on the route. */
export function CarrierMap({ task }: { task: TaskCustomerView }) {
  const route = useTaskRoute(task.id).data;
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

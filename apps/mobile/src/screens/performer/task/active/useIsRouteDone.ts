import { useTaskRoute } from "../../../../api/route";
import { useOutbox } from "../../../../session/outbox";
import { nextStop } from "../../../shared/task/route/nextStop";

/** Nothing is left to do at any stop. A task without a route has none, and one that isn't loaded may. */
export function useIsRouteDone(taskId: string, isTransport: boolean): boolean {
  const route = useTaskRoute(taskId, { enabled: isTransport, requireFull: true }).data;
  return useOutbox(
    ({ items }) => !isTransport || (route !== undefined && !nextStop(route, items, taskId)),
  );
}

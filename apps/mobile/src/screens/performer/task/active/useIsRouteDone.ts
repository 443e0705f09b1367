import { useTaskRoute } from "#/api/route";
import { nextStop } from "#/screens/shared/task/route/nextStop";
import { useOutbox } from "#/session/outbox";

/** Nothing is left to do at any stop. A task without a route has none, and one that isn't loaded may. */
export function useIsRouteDone(taskId: string, isTransport: boolean): boolean {
  const route = useTaskRoute(taskId, { enabled: isTransport, requireFull: true }).data;
  return useOutbox(
    ({ items }) => !isTransport || (route !== undefined && !nextStop(route, items, taskId)),
  );
}

import { useTaskRoute } from "#/api/route";
import { nextStop } from "#/screens/shared/task/route/nextStop";
import { useOutbox } from "#/session/outbox";

/** Whether no stop is left to do: always without a route, never while the route isn't loaded. */
export function useIsRouteDone(taskId: string, isTransport: boolean): boolean {
  const route = useTaskRoute(taskId, { enabled: isTransport, requireFull: true }).data;
  return useOutbox(
    ({ items }) => !isTransport || (route !== undefined && !nextStop(route, items, taskId)),
  );
}

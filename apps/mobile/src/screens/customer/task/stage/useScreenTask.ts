import { POLL_MS } from "#/api/freshness";
import { useTask } from "#/api/tasks";
import { useParams } from "#/navigation/useParams";
import { heldData } from "#/ui/loaded/reading";

/** The task that a screen was opened with. */
export function useScreenTask() {
  const { taskId } = useParams("CustWaiting");
  const query = useTask(taskId, { refetchInterval: POLL_MS.usual });
  return { taskId, query, task: heldData(query)?.task };
}

import { useTask } from "#/api/tasks";
import { useParams } from "#/navigation/useParams";
import { heldData } from "#/ui/loaded/reading";

/** Often enough for a screen whose live channel is down. */
const POLL_MS = 60_000;

/** The task that a screen was opened with. */
export function useScreenTask() {
  const { taskId } = useParams("CustWaiting");
  const query = useTask(taskId, { refetchInterval: POLL_MS });
  return { taskId, query, task: heldData(query)?.task };
}

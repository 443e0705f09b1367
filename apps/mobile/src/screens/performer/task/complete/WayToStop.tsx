import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useCategoryRequiresIp } from "#/api/categories";
import { useTaskRoute } from "#/api/route";
import { fill } from "#/i18n/fill";
import { complete } from "#/i18n/ru/mode/performer/complete";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { unrecordedStop } from "#/screens/shared/task/route/nextStop";
import { useOutbox } from "#/session/outbox";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";

/**
 * The number of a stop that isn't recorded yet. Without it the server refuses the report, and a
 * report that waits for a network would keep the stop from being recorded.
 */
export function useUnrecordedStop(task: TaskPerformerAcceptedView): number | undefined {
  const enabled = useCategoryRequiresIp(task.category, task.subcategoryId);
  const route = useTaskRoute(task.id, { enabled, requireFull: true }).data;
  return useOutbox(({ items }) => route && unrecordedStop(route, items, task.id)?.seq);
}

/** Stands in place of the button that sends the report. */
export function WayToStop({ taskId, stop }: { taskId: string; stop: number }) {
  const navigation = useStack<PerformerStackParams>();
  const open = () => {
    // Opened anew, the screen begins with the stop.
    navigation.popToTop();
    navigation.navigate("PerformerInProgress", { taskId });
  };
  return (
    <>
      <Text variant="secondary">{fill(complete.stop_unrecorded, { n: stop })}</Text>
      <Button
        label={fill(complete.stop_open, { n: stop })}
        onPress={open}
        testID="perf-complete-stop"
      />
    </>
  );
}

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
 * The number of the stop without which the server refuses the report. Found out only then, a report
 * that was saved without a network would keep the other stops from being recorded.
 */
export function useUnrecordedStop(task: TaskPerformerAcceptedView): number | undefined {
  const enabled = useCategoryRequiresIp(task.category, task.subcategoryId);
  const route = useTaskRoute(task.id, { enabled, requireFull: true }).data;
  return useOutbox(({ items }) => route && unrecordedStop(route, items, task.id)?.seq);
}

/** In place of the button that would send the report. */
export function WayToStop({ taskId, stop }: { taskId: string; stop: number }) {
  const navigation = useStack<PerformerStackParams>();
  const open = () => {
    // Anew, so that it begins with the stop.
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

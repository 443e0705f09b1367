/*
 * Pins the performer's banner to a task's screen and opens their profile on a tap; the profile is
 * asked for by the task's id.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { PerformerBanner } from "./PerformerBanner";

/** The performer, with a link to their profile. */
export function PinnedPerformer({ task }: { task: TaskCustomerView | undefined }) {
  const navigation = useStack<CustomerStackParams>();
  // Nothing is shown while there is no task or it has no performer.
  if (!task?.performer) return null;
  return (
    <PerformerBanner
      performer={task.performer}
      onPress={() => navigation.navigate("CounterpartyProfile", { taskId: task.id })}
    />
  );
}

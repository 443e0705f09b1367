import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useTaskAsPerformer } from "#/api/tasks";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { CustomerBanner } from "../../cards/CustomerBanner";

/** Under the header at every stage: what waits to be sent, and whom the task is for. */
export function PinnedCustomer({ task: { id, customer } }: { task: TaskPerformerAcceptedView }) {
  const navigation = useStack<PerformerStackParams>();
  return (
    <>
      <OfflineStatusBanner taskId={id} />
      <NotRefreshed query={useTaskAsPerformer(id)} isOfflineTold />
      <CustomerBanner
        customer={customer}
        onPress={() => navigation.navigate("CounterpartyProfile", { taskId: id })}
      />
    </>
  );
}

import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { OfflineStatusBanner } from "../../../../offline/OfflineStatusBanner";
import { CustomerBanner } from "../../cards/CustomerBanner";

/** Under the header at every stage: what waits to be sent, and whom the task is for. */
export function PinnedCustomer({ task: { id, customer } }: { task: TaskPerformerAcceptedView }) {
  const navigation = useStack<PerformerStackParams>();
  return (
    <>
      <OfflineStatusBanner taskId={id} />
      <CustomerBanner
        customer={customer}
        onPress={() => navigation.navigate("CounterpartyProfile", { taskId: id })}
      />
    </>
  );
}

import { useCancelTaskByCustomer } from "../../../../api/taskMutations";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useReplaceSelf } from "../../../../navigation/useReplaceSelf";
import { showFailure } from "../../../../ui/dialog/showFailure";

type Reason = Omit<Parameters<ReturnType<typeof useCancelTaskByCustomer>["mutate"]>[0], "reason">;

/** Cancels the task and goes back to the list. A refusal is told wherever the customer is by then. */
export function useCancelTask(taskId: string) {
  const { mutateAsync, isPending } = useCancelTaskByCustomer(taskId);
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const cancel = (reason: Reason = {}) =>
    mutateAsync({ reason: "manual", ...reason }).then(
      () => replaceSelf("Home", undefined),
      showFailure,
    );
  return { cancel, isPending };
}

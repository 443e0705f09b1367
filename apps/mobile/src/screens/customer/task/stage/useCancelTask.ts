import { useIsMutating, useMutation, useQueryClient } from "@tanstack/react-query";
import { myTasksRoot } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { useCancelTaskByCustomer } from "#/api/taskMutations";
import { hasReached } from "#/api/tasks";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { showFailure } from "#/ui/dialog/showFailure";
import { useAnswerInTime } from "./useAnswerInTime";

type Reason = Omit<Parameters<ReturnType<typeof useCancelTaskByCustomer>["mutate"]>[0], "reason">;

const mutationKey = (taskId: string) => ["cancel and leave", taskId];

/** Cancels the task and returns to the list. A failure is shown on whichever screen is open. */
export function useCancelTask(taskId: string) {
  const cache = useQueryClient();
  const { mutateAsync: send } = useCancelTaskByCustomer(taskId);
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const { mutateAsync, isPending } = useMutation({
    mutationKey: mutationKey(taskId),
    mutationFn: async (reason: Reason) => {
      try {
        await send({ reason: "manual", ...reason });
      } catch (failure) {
        refresh(cache, [myTasksRoot]);
        if (!(await hasReached(cache, taskId, "cancelled_by_customer"))) {
          showFailure(failure);
          return;
        }
      }
      replaceSelf("Home", undefined);
    },
  });
  const inTime = useAnswerInTime();
  const cancel = async (reason: Reason = {}) => {
    await inTime(() => mutateAsync(reason));
  };
  return { cancel, isPending };
}

/**
 * Whether a cancellation is being sent. Its live event may come before the answer, and must not
 * open the screen of the task's new stage.
 */
export const useIsCancelling = (taskId: string): boolean =>
  useIsMutating({ mutationKey: mutationKey(taskId) }) > 0;

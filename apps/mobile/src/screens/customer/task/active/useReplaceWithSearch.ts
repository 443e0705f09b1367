import { useQueryClient } from "@tanstack/react-query";
import { useReplacePerformer } from "#/api/taskMutations";
import { hasReached } from "#/api/tasks";
import { common } from "#/i18n/ru/common";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { showFailure } from "#/ui/dialog/showFailure";
import { useOneRun } from "#/ui/form/useOneRun";
import { useAnswerInTime } from "../stage/useAnswerInTime";

/** Asks the customer, then takes the task from its performer and searches for another one. */
export function useReplaceWithSearch(taskId: string) {
  const cache = useQueryClient();
  const { mutateAsync } = useReplacePerformer(taskId);
  // Busy until the outcome is known, also after a request without an answer.
  const { busy, run } = useOneRun();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  // By the time of the answer the task may have another performer, who must not be replaced.
  const inTime = useAnswerInTime();
  const showSearch = () => replaceSelf("CustWaiting", { taskId });
  const replace = () =>
    mutateAsync({}).then(showSearch, async (failure) =>
      (await hasReached(cache, taskId, "published")) ? showSearch() : showFailure(failure),
    );
  const ask = () =>
    AppDialog.alert(accepted.replace_confirm_title, accepted.replace_confirm_body, [
      { text: common.cancel, style: "cancel" },
      { text: accepted.replace_yes, onPress: () => inTime(() => run(replace)) },
    ]);
  return { ask, isPending: busy };
}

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

/** Sends the performer away and searches for another one, after a question. */
export function useReplaceWithSearch(taskId: string) {
  const cache = useQueryClient();
  const { mutateAsync } = useReplacePerformer(taskId);
  // Lasts until it is known how a change without an answer ended.
  const { busy, run } = useOneRun();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  // The next performer must not be sent away in the place of one who has left by then.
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

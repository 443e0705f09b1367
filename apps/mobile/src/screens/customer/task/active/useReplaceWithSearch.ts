import { useReplacePerformer } from "../../../../api/taskMutations";
import { common } from "../../../../i18n/ru/common";
import { accepted } from "../../../../i18n/ru/mode/customer/accepted";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useReplaceSelf } from "../../../../navigation/useReplaceSelf";
import { AppDialog } from "../../../../ui/dialog/dialogStore";
import { showFailure } from "../../../../ui/dialog/showFailure";
import { useAnswerInTime } from "../stage/useAnswerInTime";

/** Sends the performer away and searches for another one, after a question. */
export function useReplaceWithSearch(taskId: string) {
  const { mutateAsync, isPending } = useReplacePerformer(taskId);
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  // The next performer must not be sent away in the place of one who has left by then.
  const inTime = useAnswerInTime();
  const replace = () =>
    mutateAsync({}).then(() => replaceSelf("CustWaiting", { taskId }), showFailure);
  const ask = () =>
    AppDialog.alert(accepted.replace_confirm_title, accepted.replace_confirm_body, [
      { text: common.cancel, style: "cancel" },
      { text: accepted.replace_yes, onPress: () => inTime(() => void replace()) },
    ]);
  return { ask, isPending };
}

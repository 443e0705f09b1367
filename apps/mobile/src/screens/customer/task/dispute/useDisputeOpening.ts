/*
 * Asks the customer to confirm, sends the dispute from the draft that was handed to `ask`, then
 * clears the stored draft and its photos and puts the dispute's screen in place of this one. Two
 * paths end in `showDispute`: a request that succeeds, and a request that failed while the task is
 * disputed all the same. The error text belongs to the last attempt, as `open` clears it before it
 * sends.
 */
import { useEffect, useEffectEvent } from "react";
import { useOpenDispute } from "#/api/disputes";
import { ApiError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { dispute_open } from "#/i18n/ru/mode/customer/dispute_open";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { dropFormPhotos } from "#/screens/shared/photos/formPhotos";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useFormError } from "#/ui/form/useFormError";
import { claimPhotos, type DisputeDraft, useCustDisputeDraftStore } from "./draft";

/** Asks for a confirmation, opens the dispute and shows it. */
export function useDisputeOpening(taskId: string, isDisputed: boolean) {
  const { mutateAsync, isPending, isError } = useOpenDispute(taskId);
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const { error, tell, clear } = useFormError(dispute_open.title);

  const showDispute = () => {
    useCustDisputeDraftStore.getState().clearDraft(taskId);
    dropFormPhotos(claimPhotos(taskId));
    replaceSelf("CustDisputeView", { taskId });
  };
  // The dispute was opened and only the answer was lost: the server would refuse a second try.
  const wentIn = isError && isDisputed;
  // An effect event sees the latest `showDispute` without being a dependency, so the effect runs
  // when `wentIn` changes and not after each render.
  const onWentIn = useEffectEvent(showDispute);
  useEffect(() => {
    if (wentIn) onWentIn();
  }, [wentIn]);

  const open = async ({ reason, description, photos }: DisputeDraft) => {
    // A draft without a reason ends here silently: nothing is sent and no error is shown.
    if (!reason) return;
    clear();
    try {
      await mutateAsync({ reason, description: description.trim(), photos });
      showDispute();
    } catch (failure) {
      tell(failure instanceof ApiError ? failure.message : common.unknown_error);
    }
  };
  const ask = (draft: DisputeDraft) =>
    AppDialog.alert(dispute_open.title, dispute_open.submit_confirm, [
      { text: common.cancel, style: "cancel" },
      { text: dispute_open.submit, style: "destructive", onPress: () => void open(draft) },
    ]);
  return { ask, isPending, error };
}

import { useState } from "react";
import { useOpenDispute } from "../../../../api/disputes";
import { ApiError } from "../../../../base/errors";
import { common } from "../../../../i18n/ru/common";
import { dispute_open } from "../../../../i18n/ru/mode/customer/dispute_open";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useReplaceSelf } from "../../../../navigation/useReplaceSelf";
import { AppDialog } from "../../../../ui/dialog/dialogStore";
import { type DisputeDraft, useCustDisputeDraftStore } from "./draft";

/** Opens the dispute after a last question, and shows it. */
export function useDisputeOpening(taskId: string) {
  const { mutateAsync, isPending } = useOpenDispute(taskId);
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const [failure, setFailure] = useState<string | null>(null);

  const open = async ({ reason, description, photos }: DisputeDraft) => {
    if (!reason) return;
    setFailure(null);
    try {
      await mutateAsync({ reason, description: description.trim(), photos });
    } catch (error) {
      setFailure(error instanceof ApiError ? error.message : common.unknown_error);
      return;
    }
    useCustDisputeDraftStore.getState().clearDraft(taskId);
    replaceSelf("CustDisputeView", { taskId });
  };
  const ask = (draft: DisputeDraft) =>
    AppDialog.alert(dispute_open.title, dispute_open.submit_confirm, [
      { text: common.cancel, style: "cancel" },
      { text: dispute_open.submit, style: "destructive", onPress: () => void open(draft) },
    ]);
  return { ask, isPending, failure };
}

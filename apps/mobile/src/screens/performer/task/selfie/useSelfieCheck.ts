import { useState } from "react";
import { useDeclineSelfieCheck, useSubmitSelfieCheck } from "#/api/selfieCheck";
import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { forgetRefused, queueOnce } from "#/session/outboxChanges";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useFormError } from "#/ui/form/useFormError";
import { useGoBack } from "#/ui/kit/useGoBack";
import { useSelfiePhoto, warnOf } from "./useSelfiePhoto";

const texts = identity.selfie_check;

/** How the check ended on this screen. */
export type Ending = "submitted" | "queued" | "declined";

export function useSelfieCheck(taskId: string) {
  const goBack = useGoBack();
  const submission = useSubmitSelfieCheck(taskId);
  const refusal = useDeclineSelfieCheck(taskId);
  const { error, tell, clear } = useFormError(texts.title);
  const [ending, setEnding] = useState<Ending | null>(null);

  const leaveWith = (title: string) =>
    AppDialog.alert(title, undefined, [{ text: common.ok, onPress: goBack }]);
  const photo = useSelfiePhoto(taskId, {
    onTaskOver: () => leaveWith(texts.task_not_in_progress),
    onError: tell,
    onRetry: clear,
  });

  const submit = async () => {
    const { selfie } = photo;
    if (!selfie) return tell(texts.submit_error);
    clear();
    try {
      if ("copy" in selfie) {
        queueOnce({ kind: "task.selfie", taskId, payload: { uri: selfie.copy } });
        forgetRefused("task.selfie", taskId);
        return setEnding("queued");
      }
      await submission.mutateAsync({ selfieKey: selfie.key });
      forgetRefused("task.selfie", taskId);
      setEnding("submitted");
    } catch (failure) {
      warnOf("submit", failure);
      const status = failure instanceof ApiError ? failure.status : undefined;
      if (status === 409) leaveWith(texts.task_not_in_progress);
      else if (status === 403) leaveWith(texts.forbidden);
      else tell(apiErrorMessage(failure));
    }
  };

  const decline = async () => {
    try {
      await refusal.mutateAsync();
    } catch (failure) {
      // The check is closed already.
      const isOver = failure instanceof ApiError && failure.status === 409;
      if (!isOver) return tell(texts.gate_decline_error);
    }
    setEnding("declined");
  };
  const askToDecline = () =>
    AppDialog.alert(texts.gate_decline_title, texts.gate_decline_body, [
      { text: texts.gate_decline_cancel, style: "cancel" },
      { text: texts.gate_decline_confirm, style: "destructive", onPress: () => void decline() },
    ]);

  return {
    photo,
    error,
    ending,
    submit: () => void submit(),
    isSubmitting: submission.isPending,
    askToDecline,
    isDeclining: refusal.isPending,
  };
}

import { useState } from "react";
import { selfieGateDetails } from "#/api/selfieCheck";
import { mustReportWait, useCompleteTask } from "#/api/taskProgress";
import { isOnline } from "#/base/connectivity";
import { ApiError, NoRoomError, OfflineQueuedError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { complete } from "#/i18n/ru/mode/performer/complete";
import { offline } from "#/i18n/ru/offline";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { useIsPhotoOnItsWay } from "#/screens/shared/photos/formPhotos";
import type { PhotoKeys } from "#/screens/shared/photos/PhotoKeysField";
import { sendWithoutLost } from "#/screens/shared/photos/sendWithoutLost";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useFormError } from "#/ui/form/useFormError";
import { isUploaded, reportPhotos, useReportDraft } from "./reportDraft";

/** Every try of one report has the same key, so that the server takes it once. */
const newKey = (taskId: string) => `complete-${taskId}-${Date.now().toString(36)}`;

/** The report as it is written, and its way to the server or to the outbox. */
export function useCompletionReport(taskId: string) {
  const navigation = useStack<PerformerStackParams>();
  const { mutateAsync: send, isPending } = useCompleteTask(taskId);
  const [idempotencyKey] = useState(() => newKey(taskId));
  const { draft, change } = useReportDraft(taskId);
  const { photos, urisByKey, comment } = draft;
  const { error, tell, clear } = useFormError(complete.title);
  const form = reportPhotos(taskId);
  const isUploading = useIsPhotoOnItsWay(form);

  const submit = async () => {
    clear();
    const completionComment = comment.trim();
    const isBehindOthers = isOnline() && mustReportWait(taskId);
    try {
      await send({
        body: {
          completionPhotos: photos.filter(isUploaded),
          ...(completionComment && { completionComment }),
        },
        idempotencyKey,
        pendingPhotoUris: photos.filter((key) => !isUploaded(key)),
      });
    } catch (failure) {
      if (failure instanceof OfflineQueuedError) {
        if (isBehindOthers) {
          AppDialog.alert(
            "Отправляем по порядку",
            "Отчёт о выполнении сохранён. Он уйдёт сам, как только отправятся ваши отметки и фото.",
          );
        } else {
          AppDialog.alert(offline.queued_title, offline.complete_queued);
        }
        return;
      }
      const selfie = selfieGateDetails(failure);
      // Over another screen the performer would not know what the selfie is for.
      if (selfie && navigation.isFocused()) {
        const submitDeadlineAt = selfie.submitDeadlineAt ?? undefined;
        navigation.navigate("IdentSelfieCheck", { taskId, gate: true, submitDeadlineAt });
      } else {
        tell(errorText(failure));
      }
    }
  };

  return {
    photos: {
      form,
      value: photos,
      onChange: (edit) => change((now) => ({ photos: edit(now.photos) })),
      urisByKey,
      onUrisByKeyChange: (edit) => change((now) => ({ urisByKey: edit(now.urisByKey) })),
      maxPhotos: 5,
      isSending: isPending,
    } satisfies PhotoKeys,
    comment,
    setComment: (text: string) => change(() => ({ comment: text })),
    error,
    submit: () => sendWithoutLost(form, () => void submit()),
    isSending: isPending,
    /** A photo is still on its way: a report sent now would lack it. */
    isUploading,
  };
}

function errorText(failure: unknown): string {
  if (failure instanceof NoRoomError) return apiErrorMessage(failure);
  if (failure instanceof ApiError) {
    // Only the server knows which point of the route lacks what.
    const isAboutCargo: ApiError["code"][] = [
      "CARGO_FACTS_REQUIRED",
      "CARGO_DAMAGE_PHOTO_REQUIRED",
    ];
    if (isAboutCargo.includes(failure.code)) return failure.message;
    if (failure.status === 409) return complete.conflict;
  }
  console.warn("[PerformerComplete] submit failed", { msg: (failure as Error)?.message });
  return complete.submit_error;
}

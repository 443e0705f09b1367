/*
 * Runs the taking of a task: `ask` opens a confirmation, and agreeing clears the former error and
 * sends the request. Success calls onAccepted. A failure goes through refusalOf and ends in a
 * dialog, or in the form error when no dialog fits.
 */
import type { AcceptTaskRequest } from "@quorvel/contract/task-progress";
import { useQueryClient } from "@tanstack/react-query";
import { isIdentityUnderReview } from "#/api/identity";
import { taskRouteKey } from "#/api/keys";
import { usePerformerWorkMode } from "#/api/performer";
import { refresh } from "#/api/request/refresh";
import { useAcceptTask } from "#/api/taskMutations";
import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useFormError } from "#/ui/form/useFormError";
import { useGoBack } from "#/ui/kit/useGoBack";
import { type Refusal, refusalOf } from "./refusal";

/** Takes the task after a confirmation. `onAccepted` opens the next screen. */
export function useAcceptance(taskId: string, onAccepted: () => void) {
  const navigation = useStack<PerformerStackParams>();
  const goBack = useGoBack();
  const cache = useQueryClient();
  const request = useAcceptTask(taskId);
  const workMode = usePerformerWorkMode();
  const { error, tell: tellError, clear } = useFormError(task_detail.title);

  // isFinal counts only without a way out, where OK leaves the screen.
  const tell = ({ title, body, wayOut, isFinal }: Refusal) =>
    AppDialog.alert(
      title,
      body,
      wayOut
        ? [
            { text: common.cancel, style: "cancel" },
            { text: wayOut.label, onPress: () => wayOut.open(navigation) },
          ]
        : [{ text: common.ok, onPress: () => isFinal && goBack() }],
    );

  const onFailure = (failure: unknown) => {
    // The refused vehicle came from the route data, so that is refreshed. The failure still goes
    // on to be shown below.
    if (failure instanceof ApiError && failure.code === "CARGO_VEHICLE_NOT_ELIGIBLE") {
      refresh(cache, [taskRouteKey(taskId)]);
    }
    // The review state is read from the cache at the time of the failure. The work mode counts
    // only after its query succeeded.
    const refusal = refusalOf(failure, {
      isUnderReview: isIdentityUnderReview(cache),
      isSelfEmployed: workMode.isSuccess && workMode.data.verifiedMode === "self_employed",
    });
    if (refusal) tell(refusal);
    else tellError(apiErrorMessage(failure));
  };

  const accept = (body: AcceptTaskRequest) => {
    clear();
    // onFailure stands beside onAccepted, not after it, so it handles a failed request but not an
    // exception thrown by onAccepted.
    void request.mutateAsync(body).then(onAccepted, onFailure);
  };

  return {
    error,
    isRunning: request.isPending,
    ask: (body: AcceptTaskRequest) =>
      AppDialog.alert(task_detail.accept_confirm_title, task_detail.accept_confirm_body, [
        { text: common.cancel, style: "cancel" },
        { text: task_detail.accept_confirm_ok, onPress: () => accept(body) },
      ]),
  };
}

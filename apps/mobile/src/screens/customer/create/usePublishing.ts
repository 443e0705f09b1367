import type { CreateTaskResponse } from "@quorvel/contract/task-create";
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useState } from "react";
import { myTasksRoot, taskKey } from "../../../api/keys";
import { refresh } from "../../../api/requests";
import { useCreateTask } from "../../../api/taskMutations";
import { fetchPaymentState } from "../../../api/tasks";
import { ApiError, NetworkError } from "../../../base/errors";
import { apiErrorMessage } from "../../../i18n/apiErrorMessage";
import { create } from "../../../i18n/ru/mode/customer/create";
import type { CustomerStackParams } from "../../../navigation/params";
import { useReplaceSelf } from "../../../navigation/useReplaceSelf";
import { useFormError } from "../../../ui/form/useFormError";
import { useOneRun } from "../../../ui/form/useOneRun";
import { useCustCreateDraft, watchCustCreateDraft } from "./draft";
import { beginAttempt, endAttempt } from "./publishAttempt";
import type { TaskRequest } from "./request";

type Sending = {
  answer: Promise<CreateTaskResponse>;
  isSameDraft: () => boolean;
  /** Leads on from the answer: the form that was opened last. */
  form?: object;
};

/**
 * On a slow network the customer may leave the form and open it anew. Offered there once more, and
 * changed by a letter, the task would be made and paid for twice.
 */
let underWay: Sending | undefined;

/** Sends the task and leads on: to the bank's page when it has to be paid, then to the waiting. */
export function usePublishing() {
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const cache = useQueryClient();
  const { mutateAsync } = useCreateTask();
  // A second tap may come before the button can show that the first one counts.
  const { busy, run } = useOneRun();
  const { error, tell, clear } = useFormError(create.title);
  const [payment, setPayment] = useState<{ taskId: string; paymentUrl: string }>();

  const send = async (body: TaskRequest, isSameDraft: () => boolean) => {
    const idempotencyKey = await beginAttempt(body);
    try {
      const created = await mutateAsync({ idempotencyKey, body });
      await endAttempt(idempotencyKey);
      // Another task may have been begun meanwhile, also by another person.
      if (isSameDraft()) useCustCreateDraft.getState().reset();
      return created;
    } catch (failure) {
      if (!isUnanswered(failure)) await endAttempt(idempotencyKey);
      console.warn("[CustCreate] submit failed:", failure);
      throw failure;
    }
  };

  const follow = async (sending: Sending) => {
    const form = {};
    sending.form = form;
    underWay = sending;
    clear();
    try {
      const { taskId, paymentStatus, paymentUrl } = await sending.answer;
      if (sending.form !== form) return;
      // Whoever has left the form meanwhile finds the task at home, and can pay there.
      if (paymentStatus === "init" && paymentUrl) setPayment({ taskId, paymentUrl });
      else replaceSelf("CustWaiting", { taskId });
    } catch (failure) {
      if (sending.form === form) tell(failureText(failure));
    } finally {
      if (underWay === sending) underWay = undefined;
    }
  };

  const publish = (body: TaskRequest) =>
    run(() => {
      const isSameDraft = watchCustCreateDraft();
      return follow({ answer: send(body, isSameDraft), isSameDraft });
    });

  const goOn = useEffectEvent(() => {
    const sending = underWay;
    if (sending?.isSameDraft()) run(() => follow(sending));
  });
  useEffect(() => goOn(), []);

  return {
    publish,
    isSending: busy,
    error: error ?? undefined,
    clearError: clear,
    /** The bank's page, while the customer is on it. */
    payment: payment && {
      paymentUrl: payment.paymentUrl,
      pollFinalize: () => fetchPaymentState(cache, payment.taskId),
      // However it ended, the task is there, and it can be paid from where it waits.
      onClose: () => {
        setPayment(undefined);
        // Read ahead when it was made, the task still says that it isn't paid.
        refresh(cache, [taskKey(payment.taskId), myTasksRoot]);
        replaceSelf("CustWaiting", { taskId: payment.taskId });
      },
    },
  };
}

/** The task may have been made, although nothing says so. */
const isUnanswered = (failure: unknown): boolean =>
  failure instanceof NetworkError ||
  (failure instanceof ApiError && failure.code === "SCHEMA_MISMATCH");

function failureText(failure: unknown): string {
  const code = failure instanceof ApiError ? failure.code : undefined;
  if (code === "ADDRESS_TOO_VAGUE") return create.address_too_vague;
  if (code === "NO_DEFAULT_CARD") return create.no_default_card;
  return apiErrorMessage(failure);
}

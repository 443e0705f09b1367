import { useMutation, useMutationState, useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useState } from "react";
import { myTasksRoot, taskKey } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { askTwice } from "#/api/request/unanswered";
import { useCreateTask } from "#/api/taskMutations";
import { fetchPaymentState, hasReached } from "#/api/tasks";
import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { navigationRef } from "#/navigation/linking";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useStack } from "#/navigation/useStack";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useCustCreateDraft } from "./draft";
import {
  beginAttempt,
  endAttempt,
  isRefusal,
  mayExistOtherwise,
  type Publication,
} from "./publishAttempt";
import type { TaskRequest } from "./request";

/** Sending continues after the form is left. A form that is opened again finds it by this key. */
const sendingOf = (draftId: string) => ({ mutationKey: ["publish task", draftId] });

/** The task that was made, with the bank's page when it has to be paid there. */
type Published = { taskId: string; paymentUrl: string | undefined };

const currentDraft = (): string => useCustCreateDraft.getState().draftId;

/** Sends the task and leads on: to the bank's page when it has to be paid, then to the waiting. */
export function usePublishing() {
  const cache = useQueryClient();
  const navigation = useStack<CustomerStackParams>();
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const draftId = useCustCreateDraft((draft) => draft.draftId);
  // The draft gets a new id once its task is made, but the form still waits for that sending.
  const [sentId, setSentId] = useState(draftId);
  const sending = useMutationState({
    filters: sendingOf(sentId),
    select: ({ state }) => ({ ...state, data: state.data as Published | undefined }),
  }).at(-1);
  // The library forgets a finished mutation after minutes, but the customer may stay longer on the
  // bank's page.
  const [published, hold] = useState(sending?.data);
  if (sending?.data && sending.data !== published) hold(sending.data);
  const { mutate } = useMutation({
    ...sendingOf(draftId),
    mutationFn: useSending(),
    onError: useTellIfAway(),
  });

  const send = (task: Publication) => {
    // A second tap may come before the button is drawn as busy.
    if (cache.isMutating(sendingOf(task.draftId)) > 0) return;
    setSentId(task.draftId);
    mutate(task);
  };
  const publish = (body: TaskRequest) => {
    const task = { draftId: currentDraft(), body };
    if (!mayExistOtherwise(task)) return send(task);
    AppDialog.alert(create.maybe_published_title, create.maybe_published_body, [
      {
        text: create.maybe_published_look,
        variant: "primary",
        onPress: () => navigation.popToTop(),
      },
      { text: create.maybe_published_send, onPress: () => send(task) },
      { text: common.cancel, style: "cancel" },
    ]);
  };

  const leadOn = useEffectEvent(({ taskId, paymentUrl }: Published) => {
    if (!paymentUrl) replaceSelf("CustWaiting", { taskId });
  });
  useEffect(() => {
    if (published) leadOn(published);
  }, [published]);

  return {
    publish,
    isSending: sending?.status === "pending",
    error: sending?.error && sentId === draftId ? failureText(sending.error) : undefined,
    /** The bank's page, while the customer is on it. */
    payment: published?.paymentUrl && {
      paymentUrl: published.paymentUrl,
      pollFinalize: () => fetchPaymentState(cache, published.taskId),
      // Paid or not, the task exists: an unpaid one can be paid on its waiting screen.
      onClose: () => {
        // The task was loaded before it was paid.
        refresh(cache, [taskKey(published.taskId), myTasksRoot]);
        replaceSelf("CustWaiting", { taskId: published.taskId });
      },
    },
  };
}

function useSending() {
  const cache = useQueryClient();
  const { mutateAsync } = useCreateTask();

  /** The bank's page, unless an earlier try has made the task and it is paid by now. */
  const pageToPayOn = async (taskId: string, paymentUrl: string, isRepeated: boolean) => {
    const state = isRepeated
      ? await fetchPaymentState(cache, taskId).catch(() => "unknown")
      : "pending";
    return state === "pending" ? paymentUrl : undefined;
  };

  const send = async (task: Publication): Promise<Published> => {
    const { key, isRepeated } = beginAttempt(task);
    let mayExist = isRepeated;
    const sendOnce = () =>
      mutateAsync({ idempotencyKey: key, body: task.body }).catch((failure) => {
        if (isRefusal(failure, mayExist)) endAttempt(key);
        mayExist = true;
        console.warn("[CustCreate] submit failed:", failure);
        throw failure;
      });
    // Often only the answer was lost. The key is the same, so the task isn't made twice.
    const created = await askTwice(sendOnce);
    endAttempt(key);
    // The first try had made the task, and the customer has cancelled it since: this is a new one.
    if (isRepeated && (await hasReached(cache, created.taskId, "cancelled_by_customer"))) {
      return send(task);
    }
    // Meanwhile the customer, or the next person on this phone, may have begun another draft.
    if (currentDraft() === task.draftId) useCustCreateDraft.getState().reset();
    const { taskId, paymentStatus, paymentUrl } = created;
    if (paymentStatus !== "init" || !paymentUrl) return { taskId, paymentUrl: undefined };
    return { taskId, paymentUrl: await pageToPayOn(taskId, paymentUrl, isRepeated) };
  };
  return send;
}

/** Tells a customer who has left the form that the task wasn't published. */
function useTellIfAway() {
  const userId = useAuthStore(({ user }) => user?.id);
  return (failure: unknown, { draftId }: Publication) => {
    const isSamePerson = useAuthStore.getState().user?.id === userId;
    const isAtForm = navigationRef.getCurrentRoute()?.name === "CustCreate";
    if (!isSamePerson || (isAtForm && currentDraft() === draftId)) return;
    AppDialog.alert(create.title, failureText(failure));
  };
}

function failureText(failure: unknown): string {
  const code = failure instanceof ApiError ? failure.code : undefined;
  if (code === "ADDRESS_TOO_VAGUE") return create.address_too_vague;
  if (code === "NO_DEFAULT_CARD") return create.no_default_card;
  return apiErrorMessage(failure);
}

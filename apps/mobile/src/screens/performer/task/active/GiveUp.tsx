import { useRoute } from "@react-navigation/native";
import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { useCancelTaskByPerformer } from "#/api/taskMutations";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { CancelReasonSheet } from "#/screens/shared/task/CancelReasonSheet";
import { Row } from "#/ui/kit/Row";
import {
  PERFORMER_CANCEL_REASONS,
  PERFORMER_CANCEL_SHEET_TEXTS,
  showCancelError,
} from "./cancellation";

const mutationKey = (taskId: string) => ["give up", taskId];

/** Gives the task up, with a reason. The server may refuse, so this is never queued offline. */
export function useGiveUp(taskId: string) {
  const navigation = useStack<PerformerStackParams>();
  const { name } = useRoute();
  const { mutateAsync: send } = useCancelTaskByPerformer(taskId);
  const [isAsking, setAsking] = useState(false);
  const close = () => setAsking(false);
  const { mutate: giveUp, isPending } = useMutation({
    mutationKey: mutationKey(taskId),
    mutationFn: (choice: Parameters<typeof send>[0]) => send(choice),
    onSuccess: () => {
      if (navigation.isFocused()) navigation.popToTop();
    },
    onError: (failure) => {
      console.warn(`[${name}Screen] cancel failed`, { msg: failure.message });
      showCancelError(failure);
    },
    onSettled: close,
  });
  return { isAsking, ask: () => setAsking(true), close, giveUp, isSending: isPending };
}

/** Whether the answer is still awaited: the news that the task is gone may come before it. */
export const useIsGivingUp = (taskId: string): boolean =>
  useIsMutating({ mutationKey: mutationKey(taskId) }) > 0;

type GivingUp = ReturnType<typeof useGiveUp>;

export const GiveUpRow = ({ ask, isSending, testID }: GivingUp & { testID: string }) => (
  <Row
    icon="log-out"
    title={accepted.cancel_btn}
    isDanger
    disabled={isSending}
    onPress={ask}
    testID={testID}
  />
);

/** Put it beside the screen's content, not inside: it has to cover the main button, too. */
export const GiveUpSheet = ({ isAsking, close, giveUp, isSending }: GivingUp) => (
  <CancelReasonSheet
    visible={isAsking}
    onClose={close}
    onConfirm={giveUp}
    submitting={isSending}
    reasons={PERFORMER_CANCEL_REASONS}
    texts={PERFORMER_CANCEL_SHEET_TEXTS}
  />
);

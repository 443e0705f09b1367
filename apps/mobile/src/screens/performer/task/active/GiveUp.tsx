import { useRoute } from "@react-navigation/native";
import { useState } from "react";
import { useCancelTaskByPerformer } from "../../../../api/taskMutations";
import { accepted } from "../../../../i18n/ru/mode/performer/accepted";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Row } from "../../../../ui/kit/Row";
import { CancelReasonSheet } from "../../../shared/task/CancelReasonSheet";
import {
  PERFORMER_CANCEL_REASONS,
  PERFORMER_CANCEL_SHEET_TEXTS,
  showCancelError,
} from "../../cards/cancellation";

/** Giving the task up, with a reason. It needs the server's word, so it never waits for a network. */
export function useGiveUp(taskId: string) {
  const navigation = useStack<PerformerStackParams>();
  const { name } = useRoute();
  const { mutate, isPending } = useCancelTaskByPerformer(taskId);
  const [isAsking, setAsking] = useState(false);
  const close = () => setAsking(false);
  const giveUp = (choice: Parameters<typeof mutate>[0]) =>
    mutate(choice, {
      onSuccess: () => navigation.popToTop(),
      onError: (failure) => {
        console.warn(`[${name}Screen] cancel failed`, { msg: failure.message });
        showCancelError(failure);
      },
      onSettled: close,
    });
  return { isAsking, ask: () => setAsking(true), close, giveUp, isSending: isPending };
}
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

/** Stands beside the screen's content, not in it: it covers the main button, too. */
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

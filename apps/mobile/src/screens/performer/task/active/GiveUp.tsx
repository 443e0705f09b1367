import { useState } from "react";
import { useCancelTaskByPerformer } from "../../../../api/taskMutations";
import { accepted } from "../../../../i18n/ru/mode/performer/accepted";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Button } from "../../../../ui/kit/Button";
import { CancelReasonSheet } from "../../../shared/task/CancelReasonSheet";
import {
  PERFORMER_CANCEL_REASONS,
  PERFORMER_CANCEL_SHEET_TEXTS,
  showCancelError,
} from "../../cards/cancellation";

/** Gives the task up, with a reason. It needs the server's word, so it never waits for a network. */
export function GiveUp({ taskId, testID }: { taskId: string; testID: string }) {
  const navigation = useStack<PerformerStackParams>();
  const { mutate, isPending } = useCancelTaskByPerformer(taskId);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button
        label={accepted.cancel_btn}
        variant="ghost"
        disabled={isPending}
        onPress={() => setOpen(true)}
        testID={testID}
      />
      <CancelReasonSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        onConfirm={(choice) =>
          mutate(choice, {
            onSuccess: () => navigation.popToTop(),
            onError: (failure) => {
              console.warn("[GiveUp] cancel failed", { msg: failure.message });
              showCancelError(failure);
            },
            onSettled: () => setOpen(false),
          })
        }
        submitting={isPending}
        reasons={PERFORMER_CANCEL_REASONS}
        texts={PERFORMER_CANCEL_SHEET_TEXTS}
      />
    </>
  );
}

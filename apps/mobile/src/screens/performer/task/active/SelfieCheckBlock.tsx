/*
 * Decides what the performer sees about the selfie check and offers the button that opens it. The
 * state comes from two sources: the task as the server gave it, and the outbox with what the phone
 * still has to send. The cases are tried in a fixed order and the first match is drawn, so their
 * order is part of the logic. The parent uses the exported check to choose the block's place on
 * the page.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { StyleSheet, View } from "react-native";
import type { in_progress } from "#/i18n/ru/mode/performer/in_progress";
import { useOutbox } from "#/session/outbox";
import { Button } from "#/ui/kit/Button";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { SelfieRetakeNotice } from "../../cards/SelfieRetakeNotice";

type Props = {
  task: TaskPerformerAcceptedView;
  /** Each stage has words of its own for the same keys. */
  texts: Pick<typeof in_progress, `selfie_check_${string}` & keyof typeof in_progress>;
  onOpen: () => void;
  testPrefix: string;
};

/** Whether a selfie is due now. Without it the performer loses the task, so it is shown first. */
export const isSelfieDemanded = (task: TaskPerformerAcceptedView): boolean =>
  task.activeSelfieCheckRetakeDeadlineAt !== null || task.activeSelfieCheckAwaitingSubmission;

/** The selfie that proves who does the task: asked for, sent or passed. */
export function SelfieCheckBlock({ task, texts, onOpen, testPrefix }: Props) {
  const { colors } = useTheme();
  // A conflicted item doesn't count as queued, so the button to take the selfie comes back instead
  // of staying disabled.
  const isQueued = useOutbox(({ items }) =>
    items.some(
      ({ kind, taskId, state }) =>
        kind === "task.selfie" && taskId === task.id && state !== "conflicted",
    ),
  );
  const retakeDeadline = task.activeSelfieCheckRetakeDeadlineAt;
  const testID = `${testPrefix}-selfie-check`;

  // A retake deadline outweighs an earlier pass: with both set, the performer is asked again
  // rather than shown the green mark.
  if (!retakeDeadline && task.selfieCheckPassedForThisTask) {
    return (
      <View testID={`${testID}-passed`} style={styles.passed}>
        <Icon name="check-circle" color={colors.success} />
        <Text variant="secondaryStrong" color="success">
          {texts.selfie_check_passed_chip}
        </Text>
      </View>
    );
  }
  // Comes before the demands below, because the task may still say that a selfie is due while one
  // is waiting in the outbox. Swapping them would ask for a second selfie.
  if (isQueued) {
    return (
      <View style={styles.block}>
        <Button
          label={texts.selfie_check_queued_btn}
          variant="ghost"
          disabled
          onPress={onOpen}
          testID={`${testID}-queued`}
        />
        <Hint text={texts.selfie_check_queued_hint} />
      </View>
    );
  }
  // Checked before the plain demand, so when both apply, the performer sees the deadline and the
  // reason for the retake.
  if (retakeDeadline) {
    return (
      <View style={styles.block}>
        <SelfieRetakeNotice
          deadlineAt={retakeDeadline}
          reasonCode={task.activeSelfieCheckRetakeReasonCode}
        />
        <Button
          label={texts.selfie_check_retake_btn}
          onPress={onOpen}
          testID={`${testID}-retake`}
        />
      </View>
    );
  }
  if (task.activeSelfieCheckAwaitingSubmission) {
    return (
      <View style={styles.block}>
        <Button
          label={texts.selfie_check_required_btn}
          onPress={onOpen}
          testID={`${testID}-required`}
        />
        <Hint text={texts.selfie_check_required_hint} />
      </View>
    );
  }
  // What is left is either a selfie under check, with a disabled button and a hint, or no demand
  // at all, when the performer may still open the check from a quiet button.
  const isPending = task.activeSelfieCheckPending;
  return (
    <View style={styles.block}>
      <Button
        label={isPending ? texts.selfie_check_pending_btn : texts.selfie_check_btn}
        variant="ghost"
        disabled={isPending}
        onPress={onOpen}
        testID={testID}
      />
      {isPending && <Hint text={texts.selfie_check_pending_hint} />}
    </View>
  );
}

const Hint = ({ text }: { text: string }) => (
  <Text variant="label" color="textSecondary" style={styles.hint}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  block: { gap: space.item },
  passed: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: space.item,
    paddingVertical: space.item,
  },
  hint: { textAlign: "center" },
});

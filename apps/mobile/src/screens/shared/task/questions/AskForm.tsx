/*
 * Lets a performer type a question and send it. While asking is allowed, it shows the field, the
 * number of questions left and the button; otherwise a single line says that it isn't possible. A
 * sent question is cleared from the field, and a failed one stays there under a dialog.
 */
import type { TaskQuestionsResponse } from "@quorvel/contract/questions";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useAskTaskQuestion } from "#/api/questions";
import { fill } from "#/i18n/fill";
import { shared } from "#/i18n/ru/mode/shared";
import { serverMessage } from "#/i18n/serverMessage";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { GrowingInput } from "./GrowingInput";

const texts = shared.preaccept_qa;
/**
 * Counted without the spaces around the text, so " да? " has three characters and can't be sent.
 */
const SHORTEST_QUESTION = 5;

/**
 * A null remainingForMe hides the line with the number; a zero would still be shown.
 */
type Props = Pick<TaskQuestionsResponse, "canAsk" | "remainingForMe"> & { taskId: string };

/** Where a performer asks the customer before taking the task. */
export function AskForm({ taskId, canAsk, remainingForMe }: Props) {
  const { colors } = useTheme();
  const [text, setText] = useState("");
  const ask = useAskTaskQuestion(taskId);
  // The trimmed text is both checked and sent, but submit compares the field with the untrimmed
  // text of the render in which it was pressed. The field is emptied only if it still holds that
  // text, so a next question typed during the request survives.
  const question = text.trim();
  // A dialog tells of a failure even if the user has left the task meanwhile.
  const submit = () =>
    void ask.mutateAsync(question).then(
      () => setText((typed) => (typed === text ? "" : typed)),
      (error) => AppDialog.alert(texts.action_failed, serverMessage(error)),
    );
  return (
    <View style={[styles.form, { borderTopColor: colors.border }]}>
      {canAsk ? (
        <>
          <GrowingInput
            value={text}
            onChangeText={setText}
            placeholder={texts.ask_placeholder}
            testID="task-question-ask-input"
          />
          {remainingForMe !== null && (
            <Text variant="small" color="textSecondary">
              {fill(texts.remaining, { n: remainingForMe })}
            </Text>
          )}
          <Button
            label={texts.ask_submit}
            disabled={question.length < SHORTEST_QUESTION}
            loading={ask.isPending}
            onPress={submit}
          />
        </>
      ) : (
        <Text color="textSecondary">{texts.cannot_ask}</Text>
      )}
    </View>
  );
}

/**
 * The thin line and the padding above the form set it apart from what precedes it.
 */
const styles = StyleSheet.create({
  form: { gap: space.item, paddingTop: space.row, borderTopWidth: StyleSheet.hairlineWidth },
});

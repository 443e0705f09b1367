import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useAnswerTaskQuestion } from "#/api/questions";
import { shared } from "#/i18n/ru/mode/shared";
import { serverMessage } from "#/i18n/serverMessage";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { space } from "#/ui/metrics";
import { GrowingInput } from "./GrowingInput";

const texts = shared.preaccept_qa;

type Props = { taskId: string; questionId: string };

export function AnswerForm({ taskId, questionId }: Props) {
  const [text, setText] = useState("");
  const answer = useAnswerTaskQuestion(taskId);
  // A dialog tells of a failure even if the user has left the task meanwhile. After a success the
  // answer takes the place of this form.
  const submit = () =>
    void answer
      .mutateAsync({ questionId, text: text.trim() })
      .catch((error) => AppDialog.alert(texts.action_failed, serverMessage(error)));
  return (
    <View style={styles.form}>
      <GrowingInput
        value={text}
        onChangeText={setText}
        placeholder={texts.answer_placeholder}
        testID="task-question-answer-input"
      />
      <Button
        label={texts.answer_submit}
        disabled={text.trim() === ""}
        loading={answer.isPending}
        onPress={submit}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: space.item } });

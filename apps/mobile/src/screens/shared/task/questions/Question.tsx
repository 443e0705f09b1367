/*
 * Draws one question about a task: who asked and when, the text, and below it either the
 * customer's answer or the node that the caller passes. It holds no state and sends nothing. The
 * question item is its one source, so an answer appears when the parent passes an item that has
 * it.
 */
import type { TaskQuestionItem } from "@quorvel/contract/questions";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { shared } from "#/i18n/ru/mode/shared";
import { formatTime } from "#/i18n/schedule";
import { Text } from "#/ui/kit/Text";
import { Avatar } from "#/ui/media/Avatar";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

const texts = shared.preaccept_qa;

type Props = {
  question: TaskQuestionItem;
  /** Shown in place of the answer while there is none. */
  unanswered: ReactNode;
};

export function Question({ question, unanswered }: Props) {
  const { colors } = useTheme();
  // Of these, `answerText` alone picks the branch, and only null counts as unanswered: an empty
  // string would still draw the answer block, with no text in it. `answeredAt` just adds the time
  // to the caption, so an answer without it keeps the caption and loses the dot and the time.
  const { askerDisplayName, isMine, questionText, createdAt, answerText, answeredAt } = question;
  return (
    <View style={[styles.question, { borderTopColor: colors.border }]}>
      <View style={styles.asker}>
        <Avatar name={askerDisplayName} url={null} size={28} />
        <Text variant="secondaryStrong" numberOfLines={1} style={styles.name}>
          {isMine ? `${askerDisplayName} · вы` : askerDisplayName}
        </Text>
        <Text variant="small" color="textSecondary">
          {formatTime(createdAt)}
        </Text>
      </View>
      <Text>{questionText}</Text>
      {answerText === null ? (
        unanswered
      ) : (
        <View style={[styles.answer, { borderLeftColor: colors.brandPrimary }]}>
          <Text variant="small" color="textSecondary">
            {texts.answered_by_customer + (answeredAt ? ` · ${formatTime(answeredAt)}` : "")}
          </Text>
          <Text>{answerText}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  question: { gap: space.line, paddingTop: space.row, borderTopWidth: StyleSheet.hairlineWidth },
  asker: { flexDirection: "row", alignItems: "center", gap: space.item },
  name: { flex: 1 },
  answer: { gap: 2, paddingLeft: space.row, borderLeftWidth: 3 },
});

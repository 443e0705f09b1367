/*
 * Shows a task's questions and answers in a card that folds, for the customer as well as for
 * performers. `TaskQuestionsSection` loads the data and passes the items to `Heading`, which
 * counts them, and to `Questions`, which lists them. The role decides what can be done: a customer
 * answers inside the list, where one form is open at a time, and a performer gets the form for
 * asking below it.
 */
import type { TaskQuestionItem } from "@quorvel/contract/questions";
import { useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { taskQuestionsKey } from "#/api/keys";
import { useTaskQuestions } from "#/api/questions";
import { fill } from "#/i18n/fill";
import { shared } from "#/i18n/ru/mode/shared";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Accordion } from "#/ui/kit/Accordion";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, size, space } from "#/ui/metrics";
import { type ColorToken, useTheme } from "#/ui/theme";
import { AnswerForm } from "./questions/AnswerForm";
import { AskForm } from "./questions/AskForm";
import { inReadingOrder } from "./questions/order";
import { Question } from "./questions/Question";

const texts = shared.preaccept_qa;

type Side = "customer" | "performer";

type Props = { taskId: string; role: Side; style?: StyleProp<ViewStyle>; testID?: string };

/** Performers' questions before they take the task, and the customer's answers to all of them. */
export function TaskQuestionsSection({ taskId, role, style, testID }: Props) {
  useOutdatedOnFocus(taskQuestionsKey(taskId));
  const { data } = useTaskQuestions(taskId);
  const isCustomer = role === "customer";
  // A customer sees the section even when it is empty, with a text that says so. A performer sees
  // it only with something to read or the right to ask: no items and `canAsk` false draws nothing.
  if (!data || (!isCustomer && data.items.length === 0 && !data.canAsk)) return null;
  const { items } = data;
  return (
    <View testID={testID} style={style}>
      <Card style={styles.card}>
        <Accordion header={<Heading role={role} items={items} />}>
          <View style={styles.body}>
            <Text variant="label" color="textSecondary">
              {isCustomer ? texts.section_hint_customer : texts.section_hint_performer}
            </Text>
            {items.length === 0 && (
              <Text>{isCustomer ? texts.empty_customer : texts.empty_performer}</Text>
            )}
            <Questions taskId={taskId} role={role} items={items} />
            {!isCustomer && <AskForm taskId={taskId} {...data} />}
          </View>
        </Accordion>
      </Card>
    </View>
  );
}

type ListProps = { role: Side; items: readonly TaskQuestionItem[] };

function Questions({ taskId, role, items }: ListProps & { taskId: string }) {
  // The id of the question whose answer form is open. As there is just one, a press on another
  // question moves the form there, and the earlier form is unmounted along with any text it kept
  // in its own state.
  const [answering, setAnswering] = useState<string>();
  // What to show in place of a missing answer. It is built for answered questions too, which costs
  // little: an element that `Question` doesn't render never runs its component.
  const unanswered = (id: string) => {
    if (role === "performer") return <Text color="textSecondary">{texts.no_answer_yet}</Text>;
    if (id === answering) return <AnswerForm taskId={taskId} questionId={id} />;
    return (
      <Touchable onPress={() => setAnswering(id)} style={styles.answer}>
        <Text variant="bodyStrong" color="brandPrimary">
          {texts.answer_submit}
        </Text>
      </Touchable>
    );
  };
  // The id as key ties an open form to its question, so the form keeps its state when new
  // questions change the order.
  return inReadingOrder(items).map((question) => (
    <Question key={question.id} question={question} unanswered={unanswered(question.id)} />
  ));
}

function Heading({ role, items }: ListProps) {
  // Only `null` means unanswered; an empty text would count as an answer. The other count is the
  // remainder, so the two add up to the whole list: of 5 items with 2 `null`, 3 are answered and 2
  // are not.
  const answered = items.filter(({ answerText }) => answerText !== null).length;
  // The customer has to see how much is left to answer, so the count is split in two. Performers
  // get a single total.
  const isCustomer = role === "customer";
  return (
    <View style={styles.heading}>
      <Text variant="cardTitle" style={styles.title}>
        {items.length === 0 ? texts.section_title_empty : texts.section_title}
      </Text>
      {isCustomer && (
        <>
          <Count
            n={answered}
            label={texts.answered_badge}
            ground="brandLight"
            color="brandPrimary"
          />
          <Count
            n={items.length - answered}
            label={texts.unanswered_badge}
            ground="dangerLight"
            color="danger"
          />
        </>
      )}
      {!isCustomer && (
        <Count n={items.length} label={texts.total_badge} ground="border" color="textPrimary" />
      )}
    </View>
  );
}

/**
 * `ground` and `color` are names of theme colors, not color values. `label` is a text with a place
 * for `n`.
 */
type CountProps = { n: number; label: string; ground: ColorToken; color: ColorToken };

/**
 * Zero draws no badge, so a customer who has answered everything sees just the answered count.
 * Screen readers get the whole label, because a bare number wouldn't say what it counts.
 */
function Count({ n, label, ground, color }: CountProps) {
  const { colors } = useTheme();
  if (n === 0) return null;
  return (
    <View
      role="img"
      aria-label={fill(label, { n })}
      style={[styles.count, { backgroundColor: colors[ground] }]}
    >
      <Text variant="badge" color={color}>
        {n}
      </Text>
    </View>
  );
}

/**
 * The answer button is plain text, so `minHeight` gives it a height that a finger can hit, while
 * `alignSelf` keeps it from stretching across the card. The badge's `minWidth` keeps a single
 * digit from making it too narrow.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 4 },
  body: { gap: space.row, paddingBottom: space.row },
  answer: { alignSelf: "flex-start", minHeight: size.touch, justifyContent: "center" },
  heading: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
  title: { flexShrink: 1 },
  count: {
    minWidth: 24,
    paddingHorizontal: space.item,
    paddingVertical: 4,
    borderRadius: radius.full,
    alignItems: "center",
  },
});

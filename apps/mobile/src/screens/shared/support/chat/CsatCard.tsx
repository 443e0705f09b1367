import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSubmitCsat } from "../../../../api/support";
import { support } from "../../../../i18n/ru/support";
import { Button } from "../../../../ui/kit/Button";
import { Input } from "../../../../ui/kit/Input";
import { StarChoice } from "../../../../ui/kit/StarChoice";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";

const texts = support.csat;

/** Asks how good the help was, once a ticket is solved. */
export function CsatCard({ ticketId }: { ticketId: string }) {
  const { colors } = useTheme();
  const submit = useSubmitCsat(ticketId);
  const [score, setScore] = useState(0);
  const [comment, setComment] = useState("");
  const [failed, setFailed] = useState(false);

  const choose = (chosen: number) => {
    setScore(chosen);
    setFailed(false);
  };
  const send = () => {
    if (score === 0) return setFailed(true);
    setFailed(false);
    const written = comment.trim();
    const rating = { score, ...(written !== "" && { comment: written }) };
    submit.mutate(rating, { onError: () => setFailed(true) });
  };

  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderTopColor: colors.border }]}>
      <Text variant="bodyStrong">{texts.title}</Text>
      <StarChoice
        label={texts.title}
        value={score}
        onChange={choose}
        testPrefix="support-csat-star"
      />
      <Input
        value={comment}
        onChangeText={setComment}
        placeholder={texts.comment_placeholder}
        maxLength={500}
        testID="support-csat-comment"
      />
      {failed && (
        <Text variant="label" color="danger" role="alert">
          {texts.error}
        </Text>
      )}
      <Button
        label={submit.isPending ? texts.submitting : texts.submit}
        variant="secondary"
        loading={submit.isPending}
        onPress={send}
        testID="support-csat-submit"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: space.item,
    paddingVertical: space.row,
    paddingHorizontal: space.screen,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});

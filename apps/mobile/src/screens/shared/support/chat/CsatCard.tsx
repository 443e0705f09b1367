/*
 * Collects a star score and an optional comment for one ticket and sends them in one mutation. A
 * press without a score and a request that fails set the same `failed` flag, so both show the same
 * line of text. The card keeps no state for success: the parent replaces it once the ticket says
 * that a rating was given.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useSubmitCsat } from "#/api/supportTicket";
import { support } from "#/i18n/ru/support";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { StarChoice } from "#/ui/kit/StarChoice";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

const texts = support.csat;

/** Asks how good the help was, once a ticket is solved. */
export function CsatCard({ ticketId }: { ticketId: string }) {
  const submit = useSubmitCsat(ticketId);
  // Zero means that no star is chosen yet, and it is never sent.
  const [score, setScore] = useState(0);
  const [comment, setComment] = useState("");
  const [failed, setFailed] = useState(false);

  const choose = (chosen: number) => {
    setScore(chosen);
    setFailed(false);
  };
  const onSubmitCsat = () => {
    if (score === 0) return setFailed(true);
    setFailed(false);
    // A comment of spaces alone is left out: score 4 with "  " gives `{ score: 4 }`, and with " ok
    // " it gives `{ score: 4, comment: "ok" }`.
    const written = comment.trim();
    const rating = { score, ...(written !== "" && { comment: written }) };
    submit.mutate(rating, { onError: () => setFailed(true) });
  };

  return (
    <Card style={styles.card}>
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
        onPress={onSubmitCsat}
        testID="support-csat-submit"
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.item },
});

/*
 * Shows the customer's own review as stars with the rating in words beside them, and the comment
 * below if there is one.
 */
import type { TaskViewReview } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { done } from "#/i18n/ru/mode/customer/done";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Stars } from "#/ui/kit/Stars";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

export function MyReviewCard({ review }: { review: TaskViewReview }) {
  // The comment is tested with a ternary because `&&` would put an empty string straight into the
  // card, outside a `Text`.
  return (
    <CardWithHeader title={done.your_review_label}>
      <View style={styles.row}>
        <Stars rating={review.rating} variant="title" />
        <Text variant="bodyStrong">{fill(done.your_review_rating, { n: review.rating })}</Text>
      </View>
      {review.comment ? <Text>{review.comment}</Text> : null}
    </CardWithHeader>
  );
}

/**
 * With a large font the words wrap to the line below the stars instead of being cut off.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.row },
});

import type { PublicProfileReview } from "@quorvel/contract/public-profile";
import { StyleSheet, View } from "react-native";
import { counterparty as texts } from "#/i18n/ru/counterparty";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Stars } from "#/ui/kit/Stars";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { Hint } from "./Hint";

const day = new Intl.DateTimeFormat("ru-RU", { day: "2-digit", month: "2-digit", year: "2-digit" });

export function ReviewsCard({ reviews }: { reviews: PublicProfileReview[] }) {
  return (
    <CardWithHeader title={texts.reviews_title} bodyStyle={styles.body}>
      {reviews.length === 0 && <Text>{texts.reviews_empty}</Text>}
      {reviews.map(({ rating, authorName, createdAt, comment }) => (
        <View key={`${createdAt} ${authorName}`} style={styles.review}>
          <Stars rating={rating} />
          <Hint>{[authorName, day.format(new Date(createdAt))].join(" · ")}</Hint>
          <Text>{comment}</Text>
        </View>
      ))}
    </CardWithHeader>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.block },
  review: { gap: 2 },
});

import type { PublicProfileResponse } from "@quorvel/contract/public-profile";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { pluralRu } from "#/i18n/plural";
import { counterparty as texts } from "#/i18n/ru/counterparty";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Stars } from "#/ui/kit/Stars";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { Hint } from "./Hint";

type Props = { profile: PublicProfileResponse };

export function RatingCard({ profile: { ratingAvg, ratingCount } }: Props) {
  if (ratingAvg === null) {
    return (
      <CardWithHeader title={texts.rating_title}>
        <Text>{texts.rating_none}</Text>
        <Hint>{texts.rating_none_hint}</Hint>
      </CardWithHeader>
    );
  }
  return (
    <CardWithHeader title={texts.rating_title}>
      <View style={styles.row}>
        <Stars rating={ratingAvg} />
        <Text variant="bodyStrong">{ratingAvg.toFixed(1)}</Text>
        <Text color="textSecondary">
          {ratingCount} {pluralRu(ratingCount, "оценка", "оценки", "оценок")}
        </Text>
      </View>
      <Hint>{texts.rating_hint}</Hint>
    </CardWithHeader>
  );
}

export function ReliabilityCard({ profile: { completionRate } }: Props) {
  const isKnown = completionRate !== null;
  return (
    <CardWithHeader title={texts.reliability_title}>
      <Text>
        {isKnown
          ? fill(texts.reliability_value, { percent: Math.round(completionRate) })
          : texts.reliability_unknown}
      </Text>
      <Hint>{isKnown ? texts.reliability_hint : texts.reliability_unknown_hint}</Hint>
    </CardWithHeader>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.item },
});

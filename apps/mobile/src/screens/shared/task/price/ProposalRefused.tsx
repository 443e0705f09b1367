/*
 * Shows a refusal as a card with an icon and a text. When the outcome of an earlier offer comes
 * with it, a note follows, and an accepted offer also gets its former and its new price. Every
 * other case, including a refusal without an outcome, has the warning icon.
 */
import type { TaskPriceOfferOutcome } from "@quorvel/contract/price-offers";
import { StyleSheet, View } from "react-native";
import { formatPrice } from "#/i18n/money";
import { Card } from "#/ui/kit/Card";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { texts } from "./texts";

/**
 * The outcome is absent when refusalOf found a rule and not an ended offer.
 */
type Props = { text: string; outcome?: TaskPriceOfferOutcome };

/** Says why no other price can be proposed, and what the task costs now. */
export function ProposalRefused({ text, outcome }: Props) {
  const { colors } = useTheme();
  // False without an outcome. When it is true, TypeScript also knows that the outcome exists, so
  // PriceChange can take it without another check.
  const isAccepted = outcome?.status === "accepted";
  return (
    <Card style={styles.card}>
      {isAccepted ? (
        <Icon name="check" color={colors.success} />
      ) : (
        <Icon name="alert-triangle" color={colors.payout} />
      )}
      <View style={styles.lines}>
        <Text>{text}</Text>
        {isAccepted && <PriceChange outcome={outcome} />}
        {outcome && (
          <Text variant="label" color="textSecondary">
            {isAccepted ? texts.outcome_once_note : texts.outcome_unchanged_note}
          </Text>
        )}
      </View>
    </Card>
  );
}

/**
 * Both amounts are the performer's price in kopecks, whichever side is looking; the former one is
 * struck through.
 */
function PriceChange({ outcome }: { outcome: TaskPriceOfferOutcome }) {
  const { colors } = useTheme();
  return (
    <View style={styles.change}>
      <Text variant="label" color="textSecondary">
        {texts.outcome_price_changed}
      </Text>
      <Text color="textSecondary" style={styles.former}>
        {formatPrice(outcome.previousPricePerformerKop ?? 0)}
      </Text>
      <Icon name="arrow-right" size={16} color={colors.textSecondary} />
      <Text variant="bodyStrong">{formatPrice(outcome.pricePerformerKop)}</Text>
    </View>
  );
}

/**
 * The lines take the width that the icon leaves, so a long text wraps beside it.
 */
const styles = StyleSheet.create({
  card: { flexDirection: "row", gap: space.row },
  lines: { flex: 1, gap: 4 },
  change: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
  former: { textDecorationLine: "line-through" },
});

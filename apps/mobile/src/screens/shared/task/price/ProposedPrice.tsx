/*
 * Shows an offer as the viewer's side counts it. The customer sees the total with the performer's
 * share below it, the performer only their own price. The component keeps no state and sends
 * nothing; what the caller passes as children stands under the amounts in the same card.
 */
import type { TaskPriceOfferView } from "@quorvel/contract/price-offers";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { formatPrice, formatRub } from "#/i18n/money";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type Side, texts } from "./texts";

/**
 * The role chooses the amounts, while proposedByMe in the offer chooses the line about who
 * proposed it. Either role can go with either line.
 */
type Props = { role: Side; offer: TaskPriceOfferView; children: ReactNode };

/** The price that one side has proposed. The children tell what happens next. */
export function ProposedPrice({ role, offer, children }: Props) {
  // The amounts are in kopecks. The rate line needs both the rate and the hours and is left out
  // when either is null. Hours are written with a decimal comma, so 1.5 reads "1,5".
  const { pricePerformerKop, priceTotalKop, hourlyRateKop, estimatedHours } = offer;
  const isCustomer = role === "customer";
  return (
    <Card style={styles.card}>
      <View style={styles.lines}>
        <Text role="heading" variant="cardTitle">
          {texts.title}
        </Text>
        <Text variant="label" color="textSecondary">
          {offer.proposedByMe ? texts.proposed_by_me : texts.proposed_by_other}
        </Text>
        <View style={styles.amount}>
          <Text variant="label" color="textSecondary">
            {isCustomer ? texts.amount_label_customer : texts.amount_label_performer}
          </Text>
          <Text variant="textTitle">
            {formatPrice(isCustomer ? priceTotalKop : pricePerformerKop)}
          </Text>
        </View>
        {isCustomer && (
          <Text variant="label" color="textSecondary">
            {fill(texts.performer_share, { amount: formatPrice(pricePerformerKop) })}
          </Text>
        )}
        {hourlyRateKop !== null && estimatedHours !== null && (
          <Text variant="label" color="textSecondary">
            {fill(texts.rate_line, {
              rate: formatRub(hourlyRateKop),
              hours: String(estimatedHours).replace(".", ","),
            })}
          </Text>
        )}
      </View>
      {children}
    </Card>
  );
}

/**
 * The small gap keeps the lines together, and the larger one sets the children apart.
 */
const styles = StyleSheet.create({
  card: { gap: space.row },
  lines: { gap: 2 },
  amount: { marginTop: space.line },
});

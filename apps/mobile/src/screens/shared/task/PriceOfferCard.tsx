import type { TaskPriceOfferView } from "@quorvel/contract/price-offers";
import type { CustomerPartyKind } from "@quorvel/contract/shared";
import { useQueryClient } from "@tanstack/react-query";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { taskPriceOfferKey } from "../../../api/keys";
import { useRespondToPriceOffer, useTaskPriceOffer } from "../../../api/questions";
import { refresh } from "../../../api/requests";
import { fill } from "../../../i18n/fill";
import { formatPrice, formatRub } from "../../../i18n/money";
import { showFailure } from "../../../ui/dialog/showFailure";
import { useOutdatedOnFocus } from "../../../ui/form/useOutdatedOnFocus";
import { Button } from "../../../ui/kit/Button";
import { Card } from "../../../ui/kit/Card";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { BusinessPaymentNotice } from "./BusinessPaymentNotice";
import { HoldNote } from "./price/HoldNote";
import { deadlineText, type Side, texts } from "./price/texts";

type Props = {
  taskId: string;
  role: Side;
  customerPartyKind?: CustomerPartyKind | undefined;
  /** What the customer's card already holds. */
  currentPriceTotalKop?: number;
  /** Opens the bank's page for a new amount; done once the task costs `pricePerformerKop`. */
  onRequestPayment?: (paymentUrl: string, pricePerformerKop: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Another price that one side has proposed, until it is settled. */
export function PriceOfferCard(props: Props) {
  const { taskId, role, style, testID } = props;
  useOutdatedOnFocus(taskPriceOfferKey(taskId));
  const offer = useTaskPriceOffer(taskId).data?.offer;
  if (!offer) return null;
  return (
    <View testID={testID} style={style}>
      <Card style={styles.card}>
        <Proposal role={role} offer={offer} />
        <NextStep {...props} offer={offer} />
      </Card>
    </View>
  );
}

type OfferProps = { offer: TaskPriceOfferView };

function Proposal({ role, offer }: OfferProps & { role: Side }) {
  const { pricePerformerKop, priceTotalKop, hourlyRateKop, estimatedHours } = offer;
  const isCustomer = role === "customer";
  return (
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
  );
}

function NextStep(props: Props & OfferProps) {
  const { offer } = props;
  if (offer.status === "awaiting_payment") return <Payment {...props} />;
  if (!offer.proposedByMe) return <Answer {...props} />;
  return (
    <Text color="textSecondary">
      {fill(texts.deadline_waiting, { when: deadlineText(offer.deadline) })}
    </Text>
  );
}

/** Accepted, but the bank still has to hold the new amount. */
function Payment({ role, offer, customerPartyKind, onRequestPayment }: Props & OfferProps) {
  const { paymentUrl, pricePerformerKop } = offer;
  if (role === "performer") return <Text>{texts.awaiting_payment}</Text>;
  return (
    <>
      <Text>{texts.awaiting_payment_customer}</Text>
      {paymentUrl && (
        <>
          <HoldNote isHigher />
          <BusinessPaymentNotice customerPartyKind={customerPartyKind} />
          <Button
            label={texts.pay_now}
            onPress={() => onRequestPayment?.(paymentUrl, pricePerformerKop)}
            testID="price-offer-pay"
          />
        </>
      )}
    </>
  );
}

function Answer(props: Props & OfferProps) {
  const { taskId, role, offer, currentPriceTotalKop, customerPartyKind, onRequestPayment } = props;
  const cache = useQueryClient();
  const respond = useRespondToPriceOffer(taskId);
  const isHigher = currentPriceTotalKop === undefined || offer.priceTotalKop > currentPriceTotalKop;
  const answer = (accept: boolean) =>
    respond.mutateAsync(accept).then(
      ({ status, paymentUrl, pricePerformerKop }) => {
        if (accept && status === "awaiting_payment" && paymentUrl) {
          onRequestPayment?.(paymentUrl, pricePerformerKop ?? offer.pricePerformerKop);
        }
      },
      (error) => {
        // An offer that has run out meanwhile must not stay open to answers.
        refresh(cache, [taskPriceOfferKey(taskId)]);
        showFailure(error);
      },
    );
  const isSending = (accept: boolean) => respond.isPending && respond.variables === accept;
  return (
    <>
      <Text variant="bodyStrong">
        {fill(texts.deadline, { when: deadlineText(offer.deadline) })}
      </Text>
      {role === "customer" && (
        <>
          <HoldNote isHigher={isHigher} />
          {isHigher && <BusinessPaymentNotice customerPartyKind={customerPartyKind} />}
        </>
      )}
      <Button
        label={texts.accept}
        loading={isSending(true)}
        disabled={respond.isPending}
        onPress={() => void answer(true)}
        testID="price-offer-accept"
      />
      <Button
        label={texts.decline}
        variant="ghost"
        loading={isSending(false)}
        disabled={respond.isPending}
        onPress={() => void answer(false)}
        testID="price-offer-decline"
      />
      <Text variant="small" color="textSecondary">
        {texts.decline_note}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.row },
  lines: { gap: 2 },
  amount: { marginTop: space.line },
});

/*
 * Shows a task's current price offer, unless it is the user's own open one, and lets the user act
 * on it. `PriceOfferCard` reads the offer and hands it, by its status, to `Payment` or to
 * `Answer`. Accepting in `Answer` can lead straight to the bank's page through `onRequestPayment`.
 * If the customer comes back without paying, `Payment` gives the way there again while the offer
 * still waits for payment and has a link.
 */
import type { TaskPriceOfferView } from "@quorvel/contract/price-offers";
import type { CustomerPartyKind } from "@quorvel/contract/shared";
import { useQueryClient } from "@tanstack/react-query";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { taskPriceOfferKey } from "#/api/keys";
import { useRespondToPriceOffer, useTaskPriceOffer } from "#/api/questions";
import { refresh } from "#/api/request/refresh";
import { fill } from "#/i18n/fill";
import { showFailure } from "#/ui/dialog/showFailure";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { BusinessPaymentNotice } from "./BusinessPaymentNotice";
import { HoldNote } from "./price/HoldNote";
import { ProposedPrice } from "./price/ProposedPrice";
import { deadlineText, isOwnOfferOpen, type Side, texts } from "./price/texts";

type Props = {
  taskId: string;
  role: Side;
  customerPartyKind?: CustomerPartyKind | undefined;
  /** The amount that the bank already holds on the customer's card. */
  currentPriceTotalKop?: number;
  /** Opens the bank's page for the new amount. Paid once the task costs `pricePerformerKop`. */
  onRequestPayment?: (paymentUrl: string, pricePerformerKop: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** A proposed price that the user has to answer, or that the customer still has to pay. */
export function PriceOfferCard(props: Props) {
  const { taskId, role, style, testID } = props;
  useOutdatedOnFocus(taskPriceOfferKey(taskId));
  // There is no data before the first answer of the server, so the card draws nothing while it
  // loads, just as when there is no offer.
  const offer = useTaskPriceOffer(taskId).data?.offer;
  // `ProposePriceCard` shows the user's own offer.
  if (!offer || isOwnOfferOpen(offer)) return null;
  return (
    <View testID={testID} style={style}>
      <ProposedPrice role={role} offer={offer}>
        {offer.status === "awaiting_payment" ? (
          <Payment {...props} offer={offer} />
        ) : (
          <Answer {...props} offer={offer} />
        )}
      </ProposedPrice>
    </View>
  );
}

type OfferProps = { offer: TaskPriceOfferView };

/** The offer is accepted, but the bank still has to hold the new amount. */
function Payment({ role, offer, customerPartyKind, onRequestPayment }: Props & OfferProps) {
  const { paymentUrl, pricePerformerKop } = offer;
  // A performer can only wait here. The link and the notes about the card concern the customer,
  // who pays.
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

/**
 * Accepts or declines an offer. The notes about the hold show to the customer alone, since the
 * money is held on the customer's card.
 */
function Answer(props: Props & OfferProps) {
  const { taskId, role, offer, currentPriceTotalKop, customerPartyKind, onRequestPayment } = props;
  const cache = useQueryClient();
  const respond = useRespondToPriceOffer(taskId);
  // An unknown current price counts as higher, so the customer then sees the payment notice too.
  // With 120000 held, an offer of 150000 is higher, but one of 120000 is not: an equal amount
  // needs no larger hold.
  const isHigher = currentPriceTotalKop === undefined || offer.priceTotalKop > currentPriceTotalKop;
  // A failed request is dealt with in the second handler, so the buttons may drop the promise with
  // `void`. Both handlers go to one `then`: an error thrown while opening the payment is not shown
  // as a failed answer.
  const answer = (accept: boolean) =>
    respond.mutateAsync(accept).then(
      ({ status, paymentUrl, pricePerformerKop }) => {
        // The bank's page opens only after an acceptance that still needs payment and came with a
        // link. The price in the response wins; the offer's own price fills in when the response
        // has none.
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
  // `variables` holds the argument of the latest call, so the spinner appears on the pressed
  // button alone. After a decline it is `false`: `isSending(false)` is true and `isSending(true)`
  // is not. Both buttons are disabled meanwhile, so a second answer can't follow the first while
  // it is on its way.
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

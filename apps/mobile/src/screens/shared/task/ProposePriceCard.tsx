/*
 * Turns the state of a task's price offer into one piece of content: the user's own waiting offer,
 * the reason why none can be made, a row that invites a proposal, or the form itself. `useContent`
 * picks the piece and `ProposePriceCard` puts the container around it. The form opens and closes
 * through local state, while the rest follows the query.
 */
import { useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { useTaskPriceOffer } from "#/api/questions";
import { fill } from "#/i18n/fill";
import { InPlace } from "#/ui/kit/InPlace";
import { Row, Rows } from "#/ui/kit/Row";
import { Text } from "#/ui/kit/Text";
import { ProposalForm } from "./price/ProposalForm";
import { ProposalRefused } from "./price/ProposalRefused";
import { ProposedPrice } from "./price/ProposedPrice";
import { deadlineText, isOwnOfferOpen, refusalOf, type Side, texts } from "./price/texts";

type Props = {
  taskId: string;
  role: Side;
  pricePerformerKop: number;
  hourlyRateKop?: number | null;
  estimatedHours?: number | null;
  /** In whole percent. The form tells a performer what is left after this fee. */
  performerFeeRate?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Lets either side propose another price. Then shows that offer, or why no other can be made. */
export function ProposePriceCard(props: Props) {
  // The content is chosen before the container is drawn, so that an empty result leaves no empty
  // box on the screen.
  const content = useContent(props);
  if (!content) return null;
  return (
    <InPlace testID={props.testID} style={props.style}>
      {content}
    </InPlace>
  );
}

/**
 * The order of the checks matters. An offer comes before the right to propose, and both come
 * before `isOpen`, so an open form gives way as soon as the query brings an offer.
 */
function useContent({ taskId, role, performerFeeRate, ...price }: Props) {
  // A missing rate or estimate becomes `null`, so the form has one way to see that there is none.
  const { pricePerformerKop, hourlyRateKop = null, estimatedHours = null } = price;
  const state = useTaskPriceOffer(taskId).data;
  // Has to stay above the early returns: React needs the same hooks in the same order on every
  // render.
  const [isOpen, setOpen] = useState(false);
  if (!state) return null;

  const { offer, canPropose } = state;
  if (offer) {
    // `PriceOfferCard` makes the same test the other way round, so an offer shows in one of the
    // two cards, not in both.
    if (!isOwnOfferOpen(offer)) return null;
    return (
      <ProposedPrice role={role} offer={offer}>
        <Text color="textSecondary">
          {fill(texts.deadline_waiting, { when: deadlineText(offer.deadline) })}
        </Text>
      </ProposedPrice>
    );
  }
  if (!canPropose) {
    const refusal = refusalOf(role, state);
    return refusal ? <ProposalRefused {...refusal} /> : null;
  }
  if (!isOpen) {
    return (
      <Rows>
        <Row
          title={texts.propose}
          hint={texts.propose_hint}
          onPress={() => setOpen(true)}
          testID="price-offer-propose"
        />
      </Rows>
    );
  }
  return (
    <ProposalForm
      taskId={taskId}
      role={role}
      terms={{ pricePerformerKop, hourlyRateKop, estimatedHours }}
      performerFeeRate={performerFeeRate}
      onClose={() => setOpen(false)}
    />
  );
}

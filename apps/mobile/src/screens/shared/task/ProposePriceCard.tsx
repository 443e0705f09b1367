import { useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { useTaskPriceOffer } from "../../../api/questions";
import { LinkRow } from "../../../ui/kit/LinkRow";
import { ProposalForm } from "./price/ProposalForm";
import { ProposalRefused } from "./price/ProposalRefused";
import { refusalOf, type Side, texts } from "./price/texts";

type Props = {
  taskId: string;
  role: Side;
  pricePerformerKop: number;
  hourlyRateKop?: number | null;
  estimatedHours?: number | null;
  /** In whole percent, for what the performer is left with. */
  performerFeeRate?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Lets either side propose another price, or tells why that is over. */
export function ProposePriceCard(props: Props) {
  const { taskId, role, pricePerformerKop, hourlyRateKop = null, estimatedHours = null } = props;
  const state = useTaskPriceOffer(taskId).data;
  const [isOpen, setOpen] = useState(false);
  if (!state || state.offer) return null;
  const refusal = state.canPropose ? undefined : refusalOf(role, state);
  if (!state.canPropose && !refusal) return null;
  return (
    <View testID={props.testID} style={props.style}>
      {refusal && <ProposalRefused {...refusal} />}
      {state.canPropose && !isOpen && (
        <LinkRow
          title={texts.propose}
          hint={texts.propose_hint}
          onPress={() => setOpen(true)}
          testID="price-offer-propose"
        />
      )}
      {state.canPropose && isOpen && (
        <ProposalForm
          taskId={taskId}
          role={role}
          terms={{ pricePerformerKop, hourlyRateKop, estimatedHours }}
          performerFeeRate={props.performerFeeRate}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}

import type { StyleProp, ViewStyle } from "react-native";

type Props = {
  taskId: string;
  role: "customer" | "performer";
  pricePerformerKop: number;
  hourlyRateKop?: number | null;
  estimatedHours?: number | null;
  /** In whole percent, for what the performer is left with. */
  performerFeeRate?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const ProposePriceCard = (_: Props) => null;

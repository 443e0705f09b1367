import type { CustomerPartyKind } from "@quorvel/contract/shared";
import type { StyleProp, ViewStyle } from "react-native";

type Props = {
  taskId: string;
  role: "customer" | "performer";
  customerPartyKind?: CustomerPartyKind | undefined;
  /** What the customer's card already holds. */
  currentPriceTotalKop?: number;
  /** Opens the bank's page for a new amount; done once the task costs `pricePerformerKop`. */
  onRequestPayment?: (paymentUrl: string, pricePerformerKop: number) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const PriceOfferCard = (_: Props) => null;

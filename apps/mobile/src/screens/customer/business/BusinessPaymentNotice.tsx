import type { CustomerPartyKind } from "@quorvel/contract/shared";
import type { StyleProp, ViewStyle } from "react-native";
import { business_customer } from "../../../i18n/ru/business_customer";
import { InfoBanner } from "../../../ui/notices/InfoBanner";
import { useTheme } from "../../../ui/theme";

type Props = {
  customerPartyKind: CustomerPartyKind | undefined;
  tone?: "info" | "warning";
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Which cards a business may pay with. A private customer needn't know. */
export function BusinessPaymentNotice(props: Props) {
  const { customerPartyKind, tone = "info", style, testID } = props;
  const { colors } = useTheme();
  if (customerPartyKind !== "ip" && customerPartyKind !== "org") return null;
  return (
    <InfoBanner
      text={business_customer.payment}
      style={[{ borderLeftColor: colors[tone] }, style]}
      testID={testID}
    />
  );
}

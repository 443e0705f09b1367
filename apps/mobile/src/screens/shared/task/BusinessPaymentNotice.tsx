import type { CustomerPartyKind } from "@quorvel/contract/shared";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { business_customer } from "#/i18n/ru/business_customer";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { InlineNotice } from "#/ui/notices/InlineNotice";

type Props = {
  customerPartyKind: CustomerPartyKind | undefined;
  tone?: "info" | "warning";
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Which cards a business may pay with. A private customer needn't know. */
export function BusinessPaymentNotice(props: Props) {
  const { customerPartyKind, tone = "info", style, testID } = props;
  if (customerPartyKind !== "ip" && customerPartyKind !== "org") return null;
  if (tone === "warning") {
    return (
      <View style={style}>
        <InlineNotice
          icon="info"
          title={business_customer.payment_title}
          body={business_customer.payment}
          testID={testID}
        />
      </View>
    );
  }
  return <InfoBanner text={business_customer.payment} style={style} testID={testID} />;
}

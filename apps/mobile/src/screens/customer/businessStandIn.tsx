import { business_customer } from "../../i18n/ru/business_customer";
import { business_identity } from "../../i18n/ru/business_identity";
import { identity } from "../../i18n/ru/mode/performer/identity";
import type { CustomerStackParams } from "../../navigation/params";
import { useStack } from "../../navigation/useStack";
import { Button } from "../../ui/kit/Button";
import { InnerScreen } from "../../ui/kit/InnerScreen";
import { ScreenScroll } from "../../ui/kit/ScreenScroll";

/** Holds the place of the business connection; only its first step is built: who the person is. */
export function CustomerBusinessScreen() {
  const { navigate } = useStack<CustomerStackParams>();
  return (
    <InnerScreen title={business_customer.title}>
      <ScreenScroll>
        <Button label={business_identity.selfie} onPress={() => navigate("IdentIntro")} />
        <Button
          label={identity.status.title}
          variant="secondary"
          onPress={() => navigate("IdentStatus")}
          testID="business-identity-status"
        />
      </ScreenScroll>
    </InnerScreen>
  );
}

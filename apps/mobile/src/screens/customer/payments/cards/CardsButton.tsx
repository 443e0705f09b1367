import { profile } from "../../../../i18n/ru/mode/customer/profile";
import type { CustomerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { Button } from "../../../../ui/kit/Button";

/** The way to the cards from the customer's profile. */
export function CardsButton() {
  const { navigate } = useStack<CustomerStackParams>();
  return (
    <Button
      label={profile.cards_btn}
      variant="secondaryOutlined"
      onPress={() => navigate("CustCards")}
      testID="cust-profile-cards"
    />
  );
}

import { customer } from "../../../i18n/ru/mode/customer";
import type { CustomerStackParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { BottomBar } from "../../../ui/kit/BottomBar";
import { Button } from "../../../ui/kit/Button";

/** Within reach of the thumb, and over no task. */
export function CreateBar() {
  const navigation = useStack<CustomerStackParams>();
  return (
    <BottomBar>
      <Button
        label={customer.fab_label}
        leadingIcon="plus"
        onPress={() => navigation.navigate("CustCreate")}
        testID="customer-home-fab"
      />
    </BottomBar>
  );
}

/*
 * Shows a checkbox with a hint, bound to the draft's useCredit flag, which a press flips. The row
 * doesn't check whether the customer has a credit, so the caller has to decide when to render it.
 */
import { View } from "react-native";
import { create } from "#/i18n/ru/mode/customer/create";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { Text } from "#/ui/kit/Text";
import { useCustCreateDraft } from "../draft";

/** A customer whose task was cancelled may publish another one without commission. */
export function CreditRow() {
  const set = useCustCreateDraft((draft) => draft.set);
  const checked = useCustCreateDraft((draft) => draft.useCredit);
  return (
    <View>
      <CheckboxRow
        label={create.credit_label}
        checked={checked}
        onPress={() => set("useCredit", !checked)}
        testID="cust-create-credit-toggle"
      />
      <Text variant="label" color="textSecondary">
        {create.credit_hint}
      </Text>
    </View>
  );
}

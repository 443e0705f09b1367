import { StyleSheet, View } from "react-native";
import { useConfirmSelfReceipt } from "#/api/npdReceipt";
import { payout_detail } from "#/i18n/ru/mode/performer/payout_detail";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { StateMark } from "#/ui/kit/StateMark";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { receiptStates } from "./payoutDetail";

const texts = payout_detail.npd_chek;

/** The performer writes the receipt in another application, and confirms here that it is done. */
export function ReceiptConfirmation({ payoutId }: { payoutId: string }) {
  const { mutateAsync: confirm, isPending } = useConfirmSelfReceipt(payoutId);
  const { state, text } = receiptStates.awaiting_self;
  return (
    <>
      <View style={styles.words}>
        <StateMark state={state} />
        <Text variant="secondary" style={styles.text}>
          {text}
        </Text>
      </View>
      <Button
        label={isPending ? texts.confirming : texts.confirm_btn}
        loading={isPending}
        onPress={() => void confirm({}).catch(() => AppDialog.alert(texts.confirm_error))}
        testID="perf-payout-npd-confirm"
      />
    </>
  );
}

const styles = StyleSheet.create({
  words: { flexDirection: "row", gap: space.item },
  text: { flex: 1 },
});

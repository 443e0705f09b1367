import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { waiting } from "../../../../i18n/ru/mode/customer/waiting";
import { Text } from "../../../../ui/kit/Text";
import { useNow } from "../../../../ui/useNow";
import { clockText, nextStep } from "./search";

const SOON_MS = 10 * 60_000;

/** The time left until the search changes by itself. */
export function ExpiryCountdown({ task }: { task: TaskCustomerView }) {
  const now = useNow(1_000);
  const { at, label } = nextStep(task);
  const left = at - now;
  if (!(left > 0)) {
    return (
      <Text variant="label" color="textSecondary">
        {waiting.expiry_processing}
      </Text>
    );
  }
  return (
    <View style={styles.column}>
      <Text variant="label" color="textSecondary">
        {label}
      </Text>
      <Text
        variant="textTitle"
        color={left < SOON_MS ? "danger" : "brandPrimary"}
        style={styles.clock}
      >
        {clockText(left)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 2 },
  clock: { fontVariant: ["tabular-nums"] },
});

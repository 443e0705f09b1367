import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useNow } from "#/ui/useNow";
import { clockText, nextStep } from "./search";

const SOON_MS = 10 * 60_000;

/** The time left until the search widens or ends. */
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
      <Text variant="label" style={styles.label}>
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
  column: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.row },
  label: { flexGrow: 1 },
  clock: { fontVariant: ["tabular-nums"] },
});

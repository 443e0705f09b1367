import type { TaskCustomerSummary } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../i18n/fill";
import { pluralForm } from "../../../i18n/plural";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import type { TypeVariant } from "../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../ui/theme";

type Customer = Pick<TaskCustomerSummary, "ratingAvg" | "ratingCount" | "paidOutTaskCount">;
type Props = { customer: Customer; variant?: TypeVariant; color?: ColorToken };

/** A star, then "4.8 (12) · 3 завершённые задачи". */
export function CustomerStats({ customer, variant, color }: Props) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Icon name="star" size={14} color={colors.payout} />
      <Text variant={variant} color={color} style={styles.text}>
        {`${ratingOf(customer)} · ${recordOf(customer)}`}
      </Text>
    </View>
  );
}

function ratingOf({ ratingAvg, ratingCount }: Customer): string {
  if (ratingAvg === null || !ratingCount) return accepted.customer_no_rating;
  return fill(accepted.customer_rating, { avg: ratingAvg.toFixed(1), n: ratingCount });
}

function recordOf({ paidOutTaskCount: n }: Customer): string {
  return n === 0
    ? accepted.customer_first_task
    : fill(accepted[`customer_tasks_${pluralForm(n)}`], { n });
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 4 },
  text: { flexShrink: 1 },
});

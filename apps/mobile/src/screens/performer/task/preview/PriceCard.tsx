/*
 * Shows the money side of a task: the hourly rate if there is one, the price, the net amount, and
 * hints about tax, fee and completion photos. The tax kind comes from a query about the performer
 * and the rest from the task, so the hints may change when that query answers.
 */
import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import { StyleSheet, View } from "react-native";
import { usePerformerIpState } from "#/api/performer";
import { fill } from "#/i18n/fill";
import { formatAboutPrice, formatPrice, formatRub } from "#/i18n/money";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { NetAmount } from "../../cards/NetAmount";
import { businessCustomerTaxHint, performerFeeHint } from "../../cards/priceHints";
import { durationText } from "./texts";

/** What the task brings, and what is taken from its price. */
export function PriceCard({ task }: { task: TaskPerformerPreview }) {
  // Undefined until the query has data. Both hint helpers are called regardless, so they have to
  // accept a missing tax kind.
  const taxKind = usePerformerIpState().data?.taxKind;
  // A missing or zero rate hides both hourly parts. They use a ternary with null because `0 && …`
  // would leave a bare 0 in the card, and React Native refuses text outside Text. For the photos,
  // 2 is filled into the "required" text, while 0 selects the "optional" one.
  const { customerPartyKind: customer, hourlyRateKop, completionPhotosRequiredMin: photos } = task;
  const taxHint = businessCustomerTaxHint(customer, taxKind);
  return (
    <Card style={styles.card}>
      {taxHint && <Hint text={taxHint} />}
      {hourlyRateKop ? (
        <Line
          label={task_detail.rate_label}
          value={fill(task_detail.rate_value, { rate: formatRub(hourlyRateKop) })}
        />
      ) : null}
      <Line label={task_detail.price_label} value={formatPrice(task.pricePerformerKop)} />
      {hourlyRateKop ? (
        <Hint text={fill(task_detail.rate_price_hint, { hours: durationText(task) })} />
      ) : null}
      <NetAmount label={task_detail.net_label} amount={formatAboutPrice(task.performerNetKop)} />
      <Hint text={performerFeeHint({ taxKind, feeRate: task.performerFeeRate, customer })} />
      <Hint
        text={
          photos > 0
            ? fill(task_detail.completion_min_required, { n: photos })
            : task_detail.completion_photos_optional
        }
      />
    </Card>
  );
}

/**
 * The label grows to push the value to the far edge. When both don't fit in one row, the value
 * wraps below the label.
 */
const Line = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.line}>
    <Text variant="secondary" color="textSecondary" style={styles.label}>
      {label}
    </Text>
    <Text variant="cardTitle">{value}</Text>
  </View>
);

const Hint = ({ text }: { text: string }) => (
  <Text variant="label" color="textSecondary">
    {text}
  </Text>
);

const styles = StyleSheet.create({
  card: { gap: space.item },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.row },
  label: { flexGrow: 1 },
});

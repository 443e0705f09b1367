import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { StyleSheet, View } from "react-native";
import { formatDistance } from "#/i18n/distance";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { formatDurationMs, parseScheduledAtUtc } from "#/i18n/schedule";
import { haversineMeters } from "#/ui/geo/distance";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import type { ColorToken } from "#/ui/theme";
import { useNow } from "#/ui/useNow";
import { computeCountdown } from "./countdown";
import { useOwnPosition } from "./useOwnPosition";

type Props = {
  task: Pick<
    TaskPerformerAcceptedView,
    "scheduledDate" | "scheduledTime" | "deliveryWindowEnd" | "location"
  >;
};

/** How much time and way are left to the task, to be read at a glance. */
export function DistanceCountdownCard({ task }: Props) {
  const now = useNow(30_000);
  const position = useOwnPosition();
  const { deliveryWindowEnd } = task;
  const target = deliveryWindowEnd
    ? new Date(deliveryWindowEnd)
    : parseScheduledAtUtc(task.scheduledDate, task.scheduledTime);
  const phase = computeCountdown(now, target);
  const isOverdue = phase === "overdue";
  return (
    <View style={styles.row}>
      <Figure
        label={countdownLabel(isOverdue, Boolean(deliveryWindowEnd))}
        value={formatDurationMs(target.getTime() - now)}
        color={isOverdue ? "danger" : phase === "pre-start" ? "brandPrimary" : "textPrimary"}
      />
      {position ? (
        <Figure
          label={accepted.eta_label}
          value={formatDistance(haversineMeters(position, task.location))}
        />
      ) : (
        <Figure label={accepted.eta_label} note={accepted.eta_no_gps} />
      )}
    </View>
  );
}

type FigureProps = { label: string; value?: string; note?: string; color?: ColorToken };

const Figure = ({ label, value, note, color = "textPrimary" }: FigureProps) => (
  <View style={styles.figure}>
    <Text variant="label" color={color === "danger" ? "danger" : "textSecondary"}>
      {label}
    </Text>
    {value === undefined ? (
      <Text variant="secondary">{note}</Text>
    ) : (
      <Text variant="title" color={color} style={styles.value}>
        {value}
      </Text>
    )}
  </View>
);

function countdownLabel(isOverdue: boolean, isDelivery: boolean): string {
  if (isDelivery) return isOverdue ? "Срок доставки прошёл" : "До конца доставки";
  return isOverdue ? accepted.schedule_overdue_label : accepted.schedule_starts_in_label;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: space.block, rowGap: space.item },
  figure: { flexGrow: 1, flexBasis: "40%" },
  value: { fontVariant: ["tabular-nums"] },
});

import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { complete } from "#/i18n/ru/mode/performer/complete";
import { task_route } from "#/i18n/ru/task_route";
import {
  formatDurationMs,
  formatHoursPretty,
  formatScheduledHuman,
  formatTime,
  parseScheduledAtUtc,
} from "#/i18n/schedule";
import { Card } from "#/ui/kit/Card";
import type { ColorToken } from "#/ui/theme";
import { TimingRow } from "./TimingRow";

export type TaskTimes = {
  scheduledDate: string;
  scheduledTime: string;
  deliveryWindowEnd?: string | null | undefined;
  estimatedHours: number;
  startedAt: string | null;
  completedAt: string | null;
  status: string;
};

type Props = {
  task: TaskTimes;
  now: number;
  /** A delivery is planned by its time window, not by hours of work. */
  isDelivery: boolean;
  startColor?: ColorToken | undefined;
  /** Notes on the times, shown below them. */
  children?: ReactNode;
};

/** When the work was planned, and when it really began and ended. */
export function PlannedAndActual({ task, now, isDelivery, startColor, children }: Props) {
  const { startedAt, completedAt, deliveryWindowEnd } = task;
  const planned = parseScheduledAtUtc(task.scheduledDate, task.scheduledTime);
  const start = formatScheduledHuman(planned, new Date(now));
  // A missing `completedAt` doesn't tell: a dispute may have stopped the work before its end.
  const isRunning = task.status === "in_progress";
  return (
    <Card style={styles.card}>
      <View style={styles.rows}>
        <TimingRow
          icon="calendar"
          label={isDelivery ? task_route.delivery_interval : complete.timings_planned_start_label}
          value={
            isDelivery && deliveryWindowEnd ? `${start}–${formatTime(deliveryWindowEnd)}` : start
          }
        />
        {!isDelivery && (
          <TimingRow
            icon="clock"
            label={complete.timings_planned_duration_label}
            value={formatHoursPretty(task.estimatedHours)}
          />
        )}
        {startedAt && (
          <TimingRow
            icon="play"
            label={complete.timings_started_at_label}
            value={formatTime(startedAt)}
            iconColor={startColor}
            valueColor={startColor}
          />
        )}
        {startedAt && isRunning && (
          <TimingRow
            icon="clock"
            label={complete.timings_elapsed_label}
            // The phone's clock may be behind the server's.
            value={formatDurationMs(Math.max(0, now - Date.parse(startedAt)))}
            iconColor="brandPrimary"
            valueColor="brandPrimary"
          />
        )}
        {completedAt && !isRunning && (
          <TimingRow
            icon="check-circle"
            label={complete.timings_completed_at_label}
            value={formatTime(completedAt)}
            iconColor="success"
          />
        )}
        {startedAt && completedAt && !isRunning && (
          <TimingRow
            icon="clock"
            label={complete.timings_actual_duration_label}
            value={formatDurationMs(Date.parse(completedAt) - Date.parse(startedAt))}
          />
        )}
        {children}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 0, overflow: "hidden" },
  // Each row has a line above it. This moves the first row's line out of the card.
  rows: { marginTop: -StyleSheet.hairlineWidth },
});

import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "../../../api/categories";
import { useTaskRoute } from "../../../api/route";
import { fill } from "../../../i18n/fill";
import { task_route } from "../../../i18n/ru/task_route";
import {
  formatDurationMs,
  formatHoursPretty,
  formatLocalHHmm,
  formatScheduledHuman,
  parseScheduledAtUtc,
} from "../../../i18n/schedule";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../ui/theme";
import { useNow } from "../../../ui/useNow";
import { cargoDeliveryDelay } from "./deliveryDelay";
import { ScheduleCard } from "./ScheduleCard";
import { TimingRow } from "./TimingRow";

/** A start counts as late only beyond it. */
const PUNCTUAL_MS = 5 * 60_000;

const moment = (iso: string | null) => (iso ? new Date(iso) : null);

/** What was planned and what came of it. */
export function TimingsCard({ task }: { task: TaskCustomerView }) {
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  const route = useTaskRoute(task.id, { enabled: isTransport }).data;
  const planned = parseScheduledAtUtc(task.scheduledDate, task.scheduledTime);
  const started = moment(task.startedAt);
  const completed = moment(task.completedAt);
  // A dispute may have stopped the work before it was completed.
  const isRunning = task.status === "in_progress";
  const now = useNow(30_000);

  const startDelay = started ? started.getTime() - planned.getTime() : 0;
  const startedLate = !isTransport && startDelay > PUNCTUAL_MS;
  const windowEnd = isTransport ? (task.deliveryWindowEnd ?? null) : null;
  const delivery = cargoDeliveryDelay(windowEnd, route?.points, isRunning, now);
  const lateColor: ColorToken | undefined = startedLate ? "danger" : undefined;
  const start = formatScheduledHuman(planned, new Date(now));

  return (
    <ScheduleCard>
      <TimingRow
        icon="calendar"
        label={isTransport ? task_route.delivery_interval : "Плановое начало"}
        value={windowEnd ? `${start}–${formatLocalHHmm(new Date(windowEnd))}` : start}
      />
      {!isTransport && (
        <TimingRow
          icon="clock"
          label="Плановая длительность"
          value={formatHoursPretty(task.estimatedHours)}
        />
      )}
      {started && (
        <TimingRow
          icon="play"
          label="Фактическое начало"
          value={formatLocalHHmm(started)}
          iconColor={lateColor}
          valueColor={lateColor}
        />
      )}
      {started && isRunning && (
        <TimingRow
          icon="clock"
          label="В работе"
          value={formatDurationMs(now - started.getTime())}
          iconColor="brandPrimary"
          valueColor="brandPrimary"
        />
      )}
      {completed && (
        <TimingRow
          icon="check-circle"
          label="Завершено"
          value={formatLocalHHmm(completed)}
          iconColor="success"
        />
      )}
      {started && completed && (
        <TimingRow
          icon="clock"
          label="Фактическая длительность"
          value={formatDurationMs(completed.getTime() - started.getTime())}
        />
      )}
      {delivery.lateMs > 0 && (
        <LateNote
          text={fill(delivery.arrived ? task_route.delivery_late : task_route.delivery_overdue, {
            duration: formatDurationMs(delivery.lateMs),
          })}
        />
      )}
      {startedLate && <LateNote text={`Начато с опозданием на ${formatDurationMs(startDelay)}`} />}
    </ScheduleCard>
  );
}

function LateNote({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.note, { backgroundColor: colors.dangerLight }]}>
      <Text variant="label" color="danger">
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    marginBottom: space.row,
    paddingHorizontal: space.row,
    paddingVertical: space.item,
    borderRadius: radius.badge,
  },
});

import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "../../../../api/categories";
import { useTaskRoute } from "../../../../api/route";
import { fill } from "../../../../i18n/fill";
import { task_route } from "../../../../i18n/ru/task_route";
import { formatDurationMs, parseScheduledAtUtc } from "../../../../i18n/schedule";
import { Text } from "../../../../ui/kit/Text";
import { radius, space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { useNow } from "../../../../ui/useNow";
import { PlannedAndActual } from "../../../shared/task/PlannedAndActual";
import { cargoDeliveryDelay } from "./deliveryDelay";

/** A start counts as late only beyond it. */
const PUNCTUAL_MS = 5 * 60_000;

/** What was planned, what came of it, and how late that was. */
export function TimingsCard({ task }: { task: TaskCustomerView }) {
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  const route = useTaskRoute(task.id, { enabled: isTransport }).data;
  const now = useNow(30_000);

  const windowEnd = isTransport ? task.deliveryWindowEnd : null;
  const isRunning = task.status === "in_progress";
  const delivery = cargoDeliveryDelay(windowEnd, route?.points, isRunning, now);
  const startDelay = isTransport ? 0 : startDelayMs(task);
  const startedLate = startDelay > PUNCTUAL_MS;
  return (
    <PlannedAndActual
      task={task}
      now={now}
      isDelivery={isTransport}
      startColor={startedLate ? "danger" : undefined}
    >
      {delivery.lateMs > 0 && (
        <LateNote
          text={fill(delivery.arrived ? task_route.delivery_late : task_route.delivery_overdue, {
            duration: formatDurationMs(delivery.lateMs),
          })}
        />
      )}
      {startedLate && <LateNote text={`Начато с опозданием на ${formatDurationMs(startDelay)}`} />}
    </PlannedAndActual>
  );
}

function startDelayMs({ scheduledDate, scheduledTime, startedAt }: TaskCustomerView): number {
  if (!startedAt) return 0;
  return Date.parse(startedAt) - parseScheduledAtUtc(scheduledDate, scheduledTime).getTime();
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

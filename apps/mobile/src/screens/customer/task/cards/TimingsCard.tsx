/*
 * Shows the planned and the actual times of a task, with a red note for each delay worth telling.
 * A transport task is judged by its delivery and any other task by its start, so the start's delay
 * is never counted for transport. The delivery's delay is worked out with the current time, the
 * start's only from the task's own times.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { useCategoryRequiresIp } from "#/api/categories";
import { formatDurationMs, parseScheduledAtUtc } from "#/i18n/schedule";
import { PlannedAndActual } from "#/screens/shared/task/PlannedAndActual";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { useNow } from "#/ui/useNow";
import { useDeliveryDelay } from "./useDeliveryDelay";

/** A start counts as late only after this delay. */
const PUNCTUAL_MS = 5 * 60_000;

/** The planned and the actual times, and by how much they were missed. */
export function TimingsCard({ task }: { task: TaskCustomerView }) {
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  const now = useNow(30_000);
  const deliveryDelay = useDeliveryDelay(task, now);
  // Zero for a transport task turns off both the red start time and its note, since it can't
  // exceed the limit.
  const startDelay = isTransport ? 0 : startDelayMs(task);
  // Exactly five minutes still count as punctual. The limit isn't subtracted from what is shown: a
  // start at 10:12 instead of 10:00 is reported as 12 minutes.
  const startedLate = startDelay > PUNCTUAL_MS;
  return (
    <PlannedAndActual
      task={task}
      now={now}
      isDelivery={isTransport}
      startColor={startedLate ? "danger" : undefined}
    >
      {deliveryDelay && <LateNote text={deliveryDelay} />}
      {startedLate && <LateNote text={`Начато с опозданием на ${formatDurationMs(startDelay)}`} />}
    </PlannedAndActual>
  );
}

function startDelayMs({ scheduledDate, scheduledTime, startedAt }: TaskCustomerView): number {
  // Work that hasn't begun has no delay here, even when its planned time has passed.
  if (!startedAt) return 0;
  // An early start gives a negative number, which stays below the limit and so shows nothing.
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

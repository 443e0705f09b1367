import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { formatDurationMs, parseScheduledAtUtc } from "../../../i18n/schedule";
import { haversineMeters } from "../../../ui/geo/distance";
import { useNow } from "../../../ui/useNow";
import { ScheduleCard } from "../../shared/task/ScheduleCard";
import { computeCountdown, formatDistance } from "./countdown";
import { ScheduleDetailRow } from "./ScheduleDetailRow";
import { useOwnPosition } from "./useOwnPosition";

type Props = {
  task: Pick<
    TaskPerformerAcceptedView,
    "scheduledDate" | "scheduledTime" | "deliveryWindowEnd" | "location"
  >;
};

/** How much time and way are left to the task. */
export function DistanceCountdownCard({ task }: Props) {
  const now = useNow(30_000);
  const position = useOwnPosition();
  const { deliveryWindowEnd } = task;
  const target = deliveryWindowEnd
    ? new Date(deliveryWindowEnd)
    : parseScheduledAtUtc(task.scheduledDate, task.scheduledTime);
  const phase = computeCountdown(now, target);
  const isOverdue = phase === "overdue";
  const tone = isOverdue ? "danger" : "textSecondary";
  return (
    <ScheduleCard>
      <ScheduleDetailRow
        icon="clock"
        iconColor={tone}
        label={countdownLabel(isOverdue, Boolean(deliveryWindowEnd))}
        labelColor={tone}
        value={formatDurationMs(target.getTime() - now)}
        valueColor={isOverdue ? "danger" : phase === "pre-start" ? "brandPrimary" : "textPrimary"}
      />
      <ScheduleDetailRow
        icon="map-pin"
        label={accepted.eta_label}
        value={
          position ? formatDistance(haversineMeters(position, task.location)) : accepted.eta_no_gps
        }
        valueColor={position ? "textPrimary" : "textTertiary"}
      />
    </ScheduleCard>
  );
}

function countdownLabel(isOverdue: boolean, isDelivery: boolean): string {
  if (isDelivery) return isOverdue ? "Срок доставки прошёл" : "До конца доставки";
  return isOverdue ? accepted.schedule_overdue_label : accepted.schedule_starts_in_label;
}

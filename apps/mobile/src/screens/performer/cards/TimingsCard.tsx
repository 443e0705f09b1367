import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { complete } from "../../../i18n/ru/mode/performer/complete";
import { task_route } from "../../../i18n/ru/task_route";
import {
  formatDurationMs,
  formatHoursPretty,
  formatLocalHHmm,
  formatScheduledHuman,
  parseScheduledAtUtc,
} from "../../../i18n/schedule";
import { useNow } from "../../../ui/useNow";
import { ScheduleCard } from "../../shared/task/ScheduleCard";
import { ScheduleDetailRow } from "./ScheduleDetailRow";

type Props = {
  task: Pick<
    TaskPerformerAcceptedView,
    | "scheduledDate"
    | "scheduledTime"
    | "deliveryWindowEnd"
    | "estimatedHours"
    | "startedAt"
    | "completedAt"
    | "status"
  >;
};

/** The task's times as planned and as they came. */
export function TimingsCard({ task }: Props) {
  const { startedAt, completedAt, deliveryWindowEnd } = task;
  const isRunning = startedAt !== null && task.status === "in_progress";
  const now = useNow(30_000);
  const planned = formatScheduledHuman(
    parseScheduledAtUtc(task.scheduledDate, task.scheduledTime),
    new Date(now),
  );
  return (
    <ScheduleCard>
      {deliveryWindowEnd ? (
        <ScheduleDetailRow
          icon="calendar"
          label={task_route.delivery_interval}
          value={`${planned}–${hhmm(deliveryWindowEnd)}`}
        />
      ) : (
        <ScheduleDetailRow
          icon="calendar"
          label={complete.timings_planned_start_label}
          value={planned}
        />
      )}
      {!deliveryWindowEnd && (
        <ScheduleDetailRow
          icon="clock"
          label={complete.timings_planned_duration_label}
          value={formatHoursPretty(task.estimatedHours)}
        />
      )}
      {startedAt && (
        <ScheduleDetailRow
          icon="play"
          label={complete.timings_started_at_label}
          value={hhmm(startedAt)}
        />
      )}
      {startedAt && isRunning && (
        <ScheduleDetailRow
          icon="clock"
          iconColor="brandPrimary"
          label={complete.timings_elapsed_label}
          // The phone's clock may be behind the server's.
          value={formatDurationMs(Math.max(0, now - Date.parse(startedAt)))}
          valueColor="brandPrimary"
        />
      )}
      {startedAt && completedAt && !isRunning && (
        <ScheduleDetailRow
          icon="check-circle"
          iconColor="success"
          label={complete.timings_completed_at_label}
          value={hhmm(completedAt)}
        />
      )}
      {startedAt && completedAt && !isRunning && (
        <ScheduleDetailRow
          icon="clock"
          label={complete.timings_actual_duration_label}
          value={formatDurationMs(Date.parse(completedAt) - Date.parse(startedAt))}
        />
      )}
    </ScheduleCard>
  );
}

const hhmm = (instant: string): string => formatLocalHHmm(new Date(instant));

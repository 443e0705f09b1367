/*
 * Builds the schedule and duration texts of a task from its fields and the localized templates.
 */
import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import { fill } from "#/i18n/fill";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { formatDayMonth, formatLocalHHmm } from "#/i18n/schedule";
import { plannedWindow } from "#/screens/shared/task/plannedTime";

/** "5 марта, 14:30", or the window of a delivery: "Доставка: 5 марта, 14:30–16:00". */
export function scheduleText({
  scheduledAt,
  deliveryWindowEnd,
}: Pick<TaskPerformerPreview, "scheduledAt" | "deliveryWindowEnd">): string {
  const start = new Date(scheduledAt);
  // The end of the window is passed on as it is, and plannedWindow settles the final wording.
  return plannedWindow(`${formatDayMonth(start)}, ${formatLocalHHmm(start)}`, deliveryWindowEnd);
}

/**
 * PriceCard puts this result into another template, as the hours behind the price.
 */
export const durationText = ({
  estimatedHours,
}: Pick<TaskPerformerPreview, "estimatedHours">): string =>
  fill(task_detail.duration_hours, { h: estimatedHours });

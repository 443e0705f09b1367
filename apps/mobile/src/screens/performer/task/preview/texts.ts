import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import { fill } from "../../../../i18n/fill";
import { task_detail } from "../../../../i18n/ru/mode/performer/task_detail";
import { formatLocalHHmm } from "../../../../i18n/schedule";
import { plannedWindow } from "../../../shared/task/plannedTime";

/** "5 марта, 14:30", or the window of a delivery: "Доставка: 5 марта, 14:30–16:00". */
export function scheduleText({ scheduledAt, deliveryWindowEnd }: TaskPerformerPreview): string {
  const start = new Date(scheduledAt);
  const day = start.toLocaleDateString("ru-RU", { day: "numeric", month: "long" });
  const text = `${day}, ${formatLocalHHmm(start)}`;
  return plannedWindow(text, deliveryWindowEnd);
}

export const durationText = ({ estimatedHours }: TaskPerformerPreview): string =>
  fill(task_detail.duration_hours, { h: estimatedHours });

import { formatScheduledLocal, formatTime } from "#/i18n/schedule";

/** A planned start, or the window of a delivery that opens with it: "Доставка: 5 марта, 14:30–16:00". */
export const plannedWindow = (start: string, deliveryWindowEnd: string | null | undefined) =>
  deliveryWindowEnd ? `Доставка: ${start}–${formatTime(deliveryWindowEnd)}` : start;

type Planned = {
  scheduledDate: string;
  scheduledTime: string;
  deliveryWindowEnd?: string | null | undefined;
};

/** When a task is planned for: "05.03.2026 14:30", or its delivery's window. */
export const plannedTime = ({ scheduledDate, scheduledTime, deliveryWindowEnd }: Planned) =>
  plannedWindow(formatScheduledLocal(scheduledDate, scheduledTime), deliveryWindowEnd);

/** The same on a card, with the time at which the work began: "05.03.2026 14:30 · 14:42". */
export function scheduleLine(task: Planned & { startedAt: string | null }): string {
  const planned = plannedTime(task);
  return task.startedAt ? `${planned} · ${formatTime(task.startedAt)}` : planned;
}

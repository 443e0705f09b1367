import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { parseScheduledAtUtc } from "../../../../i18n/schedule";

/** Nobody minds less. */
const NOTABLE_MINUTES = 15;

/** Nobody sets out earlier. */
const LONGEST_WAY_MS = 3 * 3_600_000;

type Planned = Pick<TaskCustomerView, "deliveryWindowEnd" | "scheduledDate" | "scheduledTime">;

const startOf = ({ scheduledDate, scheduledTime }: Planned): number =>
  parseScheduledAtUtc(scheduledDate, scheduledTime).getTime();

/** A performer who took a task for tomorrow isn't on the way yet. */
export const mayBeOnTheWay = (task: Planned, now: number): boolean =>
  startOf(task) - now < LONGEST_WAY_MS;

/** How late the performer is, in whole minutes; null as long as it isn't worth a word. */
export function minutesLate(task: Planned, now: number): number | null {
  const planned = task.deliveryWindowEnd ? Date.parse(task.deliveryWindowEnd) : startOf(task);
  const late = Math.floor((now - planned) / 60_000);
  return late >= NOTABLE_MINUTES ? late : null;
}

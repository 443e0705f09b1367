import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { parseScheduledAtUtc } from "#/i18n/schedule";

/** A shorter delay isn't shown. */
const NOTABLE_MINUTES = 15;

/** Performers set out at most this long before the start. */
const LONGEST_WAY_MS = 3 * 3_600_000;

type Planned = Pick<TaskCustomerView, "scheduledDate" | "scheduledTime">;
type PlannedArrival = Planned & Pick<TaskCustomerView, "deliveryWindowEnd">;

const startOf = ({ scheduledDate, scheduledTime }: Planned): number =>
  parseScheduledAtUtc(scheduledDate, scheduledTime).getTime();

/** The earliest time at which a performer may be on the way: a task may be accepted days before. */
export const earliestDeparture = (task: Planned): number => startOf(task) - LONGEST_WAY_MS;

/** How late the performer is, in whole minutes; null for a delay too short to be shown. */
export function minutesLate(task: PlannedArrival, now: number): number | null {
  const planned = task.deliveryWindowEnd ? Date.parse(task.deliveryWindowEnd) : startOf(task);
  const late = Math.floor((now - planned) / 60_000);
  return late >= NOTABLE_MINUTES ? late : null;
}

import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { parseScheduledAtUtc } from "#/i18n/schedule";

/** A shorter delay isn't told. */
const NOTABLE_MINUTES = 15;

/** Performers set out at most this long before the start. */
const LONGEST_WAY_MS = 3 * 3_600_000;

type Planned = Pick<TaskCustomerView, "scheduledDate" | "scheduledTime">;
type PlannedArrival = Planned & Pick<TaskCustomerView, "deliveryWindowEnd">;

const startOf = ({ scheduledDate, scheduledTime }: Planned): number =>
  parseScheduledAtUtc(scheduledDate, scheduledTime).getTime();

/** From when on a performer may be on the way: whoever took a task for tomorrow isn't yet. */
export const earliestDeparture = (task: Planned): number => startOf(task) - LONGEST_WAY_MS;

/** How late the performer is, in whole minutes; null as long as it isn't worth a word. */
export function minutesLate(task: PlannedArrival, now: number): number | null {
  const planned = task.deliveryWindowEnd ? Date.parse(task.deliveryWindowEnd) : startOf(task);
  const late = Math.floor((now - planned) / 60_000);
  return late >= NOTABLE_MINUTES ? late : null;
}

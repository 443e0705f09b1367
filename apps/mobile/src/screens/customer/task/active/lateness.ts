import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { parseScheduledAtUtc } from "../../../../i18n/schedule";

/** Nobody minds less. */
const NOTABLE_MINUTES = 15;

type Planned = Pick<TaskCustomerView, "deliveryWindowEnd" | "scheduledDate" | "scheduledTime">;

/** How late the performer is, in whole minutes; null as long as it isn't worth a word. */
export function minutesLate(task: Planned, now: number): number | null {
  const planned = task.deliveryWindowEnd
    ? Date.parse(task.deliveryWindowEnd)
    : parseScheduledAtUtc(task.scheduledDate, task.scheduledTime).getTime();
  const late = Math.floor((now - planned) / 60_000);
  return late >= NOTABLE_MINUTES ? late : null;
}

import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { fill } from "#/i18n/fill";
import { pluralCount } from "#/i18n/pluralCount";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { parseScheduledAtUtc } from "#/i18n/schedule";

/* Texts for the customer during the search for a performer. */

export function pluralizeNearby(count: number): string {
  if (count === 0) return waiting.counter_zero;
  const { counter_one: one, counter_few: few, counter_many: many } = waiting;
  return pluralCount(count, { one, few, many });
}

const kilometres = (metres: number): number => Math.round(metres / 1000);

export const radiusText = (metres: number): string =>
  fill(waiting.radius_label, { km: kilometres(metres) });

const phases = [
  [2, waiting.hint_phase_0],
  [10, waiting.hint_phase_1],
  [20, waiting.hint_phase_2],
] as const;

/** A text that reassures more, the longer the search lasts. */
export function searchHint(publishedAt: string | null, now: number): string {
  const minutes = publishedAt === null ? 0 : (now - Date.parse(publishedAt)) / 60_000;
  return phases.find(([end]) => minutes < end)?.[1] ?? waiting.hint_phase_3;
}

type Escalation = Pick<
  TaskCustomerView,
  | "nextEscalationAt"
  | "nextEscalationKind"
  | "nextEscalationRadiusM"
  | "deliveryWindowEnd"
  | "scheduledDate"
  | "scheduledTime"
>;

/**
 * The next automatic step of the search. Without a planned one the search ends at the start of the
 * work, or of a delivery at the end of its time window.
 */
export function nextStep(task: Escalation): { at: number; label: string } {
  const { nextEscalationAt, nextEscalationKind: kind, nextEscalationRadiusM: radius } = task;
  if (nextEscalationAt === null) {
    const end = task.deliveryWindowEnd
      ? Date.parse(task.deliveryWindowEnd)
      : parseScheduledAtUtc(task.scheduledDate, task.scheduledTime).getTime();
    return { at: end, label: waiting.expiry_label };
  }
  const at = Date.parse(nextEscalationAt);
  if (kind === "final_push") return { at, label: waiting.final_push_label };
  if (kind !== "expiry" && radius !== null) {
    return { at, label: fill(waiting.escalation_label, { km: kilometres(radius) }) };
  }
  return { at, label: waiting.expiry_label };
}

/** "59:59", and with hours "01:00:00". */
export function clockText(ms: number): string {
  const seconds = Math.floor(ms / 1000);
  const hours = Math.floor(seconds / 3600);
  const parts = [Math.floor((seconds % 3600) / 60), seconds % 60];
  return (hours > 0 ? [hours, ...parts] : parts)
    .map((part) => String(part).padStart(2, "0"))
    .join(":");
}

const zooms = [
  [3_000, 13],
  [5_000, 12],
  [10_000, 11],
  [20_000, 10],
] as const;

/** The wider the search, the smaller the map's scale. */
export const radiusZoom = (metres: number): number =>
  zooms.find(([widest]) => metres <= widest)?.[1] ?? 9;

import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { fill } from "#/i18n/fill";
import { customer } from "#/i18n/ru/mode/customer";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import { status as statuses } from "#/i18n/ru/mode/customer/status";
import { task_route } from "#/i18n/ru/task_route";
import { formatDurationMs } from "#/i18n/schedule";
import { earliestDeparture } from "../task/active/arrival";

type Item = TasksMyActiveItem;

/** An unpaid task already has the status "published", but performers don't see it. */
export const awaitsPayment = ({ status, isPublished }: Item): boolean =>
  status === "published" && !isPublished;

/** The customer has to pay for the task, or to confirm the work. */
export const waitsForCustomer = (item: Item): boolean =>
  awaitsPayment(item) || item.status === "pending_review";

export function statusText(item: Item, isTransport: boolean, now: number): string {
  if (awaitsPayment(item)) return customer.status_awaiting_payment;
  if (isTransport && item.status === "accepted") return task_route.transport_accepted;
  if (isTransport && item.status === "in_progress") return task_route.transport_in_progress;
  if (item.status === "accepted" && now < earliestDeparture(item)) return accepted.title;
  return statuses[item.status];
}

/** How long the work has lasted. */
export function renderElapsedLabel({ status, startedAt }: Item, now: number): string | null {
  const started = status === "in_progress" && startedAt ? Date.parse(startedAt) : Number.NaN;
  if (Number.isNaN(started)) return null;
  const label = formatDurationMs(Math.max(0, now - started));
  return fill(customer.countdown_elapsed, { label });
}

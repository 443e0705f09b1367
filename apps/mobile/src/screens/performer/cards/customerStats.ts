import type { TaskCustomerSummary } from "@quorvel/contract/task-view";
import { fill } from "../../../i18n/fill";
import { pluralForm } from "../../../i18n/plural";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";

type Customer = Pick<TaskCustomerSummary, "ratingAvg" | "ratingCount" | "paidOutTaskCount">;

/** "⭐ 4.8 (12) · 3 завершённые задачи" */
export const customerStats = (customer: Customer): string =>
  `⭐ ${ratingOf(customer)} · ${recordOf(customer)}`;

function ratingOf({ ratingAvg, ratingCount }: Customer): string {
  if (ratingAvg === null || !ratingCount) return accepted.customer_no_rating;
  return fill(accepted.customer_rating, { avg: ratingAvg.toFixed(1), n: ratingCount });
}

function recordOf({ paidOutTaskCount: n }: Customer): string {
  return n === 0
    ? accepted.customer_first_task
    : fill(accepted[`customer_tasks_${pluralForm(n)}`], { n });
}

import type { TaskCustomerSummary } from "@quorvel/contract/task-view";
import { fill } from "#/i18n/fill";
import { pluralForm } from "#/i18n/plural";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { StarLine } from "#/ui/kit/StarLine";
import type { TypeVariant } from "#/ui/metrics";
import type { ColorToken } from "#/ui/theme";

type Customer = Pick<TaskCustomerSummary, "ratingAvg" | "ratingCount" | "paidOutTaskCount">;
type Props = { customer: Customer; variant?: TypeVariant; color?: ColorToken };

/** A star, then "4.8 (12) · 3 завершённые задачи". */
export const CustomerStats = ({ customer, ...look }: Props) => (
  <StarLine text={`${ratingOf(customer)} · ${recordOf(customer)}`} {...look} />
);

function ratingOf({ ratingAvg, ratingCount }: Customer): string {
  if (ratingAvg === null || !ratingCount) return accepted.customer_no_rating;
  return fill(accepted.customer_rating, { avg: ratingAvg.toFixed(1), n: ratingCount });
}

function recordOf({ paidOutTaskCount: n }: Customer): string {
  return n === 0
    ? accepted.customer_first_task
    : fill(accepted[`customer_tasks_${pluralForm(n)}`], { n });
}

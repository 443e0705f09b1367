/*
 * Picks the title of a finished task in two steps: a dispute's resolution first, then the task's
 * status, with the screen's general title as the last resort.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { codeText } from "#/i18n/codeText";
import { fill } from "#/i18n/fill";
import { done } from "#/i18n/ru/mode/performer/done";

/**
 * `confirming` shares the title of `completed`: the performer's work is over in both.
 */
const statusTitles = {
  paid_out: done.status_paid_out,
  completed: done.status_completed,
  confirming: done.status_completed,
  refunded: done.status_refunded,
  expired: done.status_expired,
  cancelled_by_customer: done.status_cancelled_by_customer,
  cancelled_by_performer: done.status_cancelled_by_performer,
};

/** How the task ended for its performer; a decided dispute has the last word. */
export function statusTitleFor(
  task: Pick<TaskPerformerAcceptedView, "status" | "dispute">,
): string {
  // A task without a dispute and a dispute without a resolution both end in the `default` branch,
  // where the status decides.
  const { resolution = null, payoutShare = null } = task.dispute ?? {};
  switch (resolution) {
    case "resolved_for_performer":
      return done.status_resolved_for_performer;
    case "resolved_partial":
      // A missing share is shown as 0, so the text still gets a number.
      return fill(done.status_resolved_partial, { share: payoutShare ?? 0 });
    case "resolved_for_customer":
      return done.status_resolved_for_customer;
    default:
      return codeText(statusTitles, task.status) ?? done.title;
  }
}

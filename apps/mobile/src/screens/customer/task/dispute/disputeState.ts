/*
 * Derives what the customer's dispute screens tell from the dispute's raw fields: its status, the
 * next deadline and the refund. The functions are pure and take the current time as an argument,
 * so one screen can use the same moment for all of them. A decision goes before everything else;
 * until then an open offer and the performer's response determine the state.
 */
import type { TaskCustomerView, TaskViewDispute } from "@quorvel/contract/task-view";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { formatScheduledHuman } from "#/i18n/schedule";
import { answerDeadline, decisionDeadline } from "#/screens/shared/task/disputeDeadlines";
import { customerRefundForShareKop } from "#/screens/shared/task/settlement";

/** Whether the performer's offer can still be answered. */
export const isOfferActive = ({ partialOffer: offer }: TaskViewDispute, now: number): boolean =>
  offer !== null && offer.rejectedAt === null && Date.parse(offer.deadline) > now;

export function disputeStatus(dispute: TaskViewDispute, now: number): string {
  // There is no default: a null resolution leaves the switch and goes on to the checks below.
  switch (dispute.resolution) {
    case "resolved_for_performer":
      return dispute_view.status_resolved_for_performer;
    case "resolved_partial":
      return fill(dispute_view.status_resolved_partial, { share: dispute.payoutShare ?? 0 });
    case "resolved_for_customer":
      return dispute_view.status_resolved_for_customer;
  }
  // Comes before the response check, because an offer can stand beside a response and would
  // otherwise be hidden by "under moderation".
  if (isOfferActive(dispute, now)) return dispute_view.status_awaiting_offer;
  return dispute.performerResponse
    ? dispute_view.status_under_moderation
    : dispute_view.status_open;
}

/** When the next step is due; undefined once the dispute is decided. */
export function disputeDeadline(dispute: TaskViewDispute, now: number): string | undefined {
  if (dispute.resolution) return undefined;
  const response = dispute.performerResponse;
  // The response starts the moderator's term; without one the performer's own term is running. An
  // open offer doesn't change this deadline.
  const [text, due] = response
    ? [dispute_view.sla_moderation_label, decisionDeadline(response)]
    : [dispute_view.sla_response_label, answerDeadline(dispute)];
  // now is passed on so that words like "завтра" are counted from the caller's moment.
  return fill(text, { when: lowerFirst(formatScheduledHuman(new Date(due), new Date(now))) });
}

type Price = Pick<TaskCustomerView, "pricePerformerKop" | "commissionRate">;

/** What the customer gets back after the decision; 0 before it. */
export function refundKop(task: Price, { resolution, payoutShare }: TaskViewDispute): number {
  // A share of 0 leaves the performer nothing, so the whole amount comes back.
  if (resolution === "resolved_for_customer")
    return customerRefundForShareKop({ ...task, share: 0 });
  // A null share has to stop here. Treated as 0 it would mean a full refund.
  if (resolution !== "resolved_partial" || payoutShare === null) return 0;
  return customerRefundForShareKop({ ...task, share: payoutShare });
}

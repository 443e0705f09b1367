/*
 * Turns an ended task into a title, an optional text about the money, and a colour with an icon.
 * The three functions are pure and read the same few fields. Title and look put the dispute's
 * resolution before the status, so they agree with each other, while the text goes by status and
 * payment alone.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { fill } from "#/i18n/fill";
import { done } from "#/i18n/ru/mode/customer/done";

type Ended = Pick<TaskCustomerView, "status" | "dispute" | "paymentStatus">;

/**
 * Partial, because a status without an entry falls back to the general title.
 */
const titles: Partial<Record<TaskCustomerView["status"], string>> = {
  paid_out: done.status_paid_out,
  completed: done.status_completed,
  refunded: done.status_refunded,
  expired: done.status_expired,
  cancelled_by_customer: done.status_cancelled_by_customer,
};

/** How the task ended. A dispute's decision says more than the task's status. */
export function statusTitleFor({ status, dispute }: Ended): string {
  // Without a dispute, or with one not yet decided, no case matches and the status decides below.
  switch (dispute?.resolution) {
    case "resolved_for_performer":
      return done.status_resolved_for_performer;
    case "resolved_partial":
      return fill(done.status_resolved_partial, { share: dispute.payoutShare ?? 0 });
    case "resolved_for_customer":
      return done.status_resolved_for_customer;
  }
  return titles[status] ?? done.title;
}

/** What happens to the money, if any was held. */
export function statusBodyFor({ status, paymentStatus }: Ended): string | undefined {
  // A cancelled task whose payment isn't "authorized" gets no text, so nothing is said about money
  // that wasn't held.
  if (paymentStatus !== "authorized") return undefined;
  if (status === "expired") return done.status_expired_body;
  return status === "cancelled_by_customer" ? done.status_cancelled_body : undefined;
}

/** Colour and icon for the way in which the task ended. */
export function outcomeLook({ status, dispute }: Ended) {
  if (dispute?.resolution) {
    // Lost from the customer's side. A partial decision keeps the "completed" tone.
    const isLost = dispute.resolution === "resolved_for_performer";
    return { tone: isLost ? "over" : "completed", icon: "scale" } as const;
  }
  switch (status) {
    case "expired":
      return { tone: "over", icon: "clock" } as const;
    case "cancelled_by_customer":
      return { tone: "over", icon: "x" } as const;
    case "refunded":
      return { tone: "over", icon: "credit-card" } as const;
    default:
      return { tone: "completed", icon: "check-circle" } as const;
  }
}

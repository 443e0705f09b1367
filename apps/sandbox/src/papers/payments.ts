/*
 * Derives a customer's payment records from the tasks, storing nothing itself. paymentOf maps the
 * task's status to charged, refunded or held and splits the held price accordingly; paymentsOf
 * collects the results for one customer, and summaryOf adds them up.
 */
import type {
  CustomerPaymentItem,
  CustomerPaymentStatus,
  CustomerPaymentsSummary,
  TaskStatus,
} from "@quorvel/contract";
import { percentOf } from "../money";
import type { Person } from "../people/person";
import type { Task } from "../tasks/task";
import type { World } from "../world";

const CHARGED: readonly TaskStatus[] = [
  "confirming",
  "completed",
  "paid_out",
  "resolved_for_performer",
  "resolved_partial",
];
const RETURNED: readonly TaskStatus[] = [
  "refunded",
  "cancelled_by_customer",
  "cancelled_by_performer",
  "expired",
  "resolved_for_customer",
];
const REFUND_TAKES_MS = 5 * 24 * 60 * 60_000;

function statusOf({ record: { status } }: Task): CustomerPaymentStatus {
  // A status in neither list, such as one added later, counts as held.
  if (CHARGED.includes(status)) return "charged";
  return RETURNED.includes(status) ? "refunded" : "held";
}

/** The state of a task's card payment; null before the bank holds the money. */
export function paymentOf(task: Task): CustomerPaymentItem | null {
  const { record, payout, updatedAt } = task;
  if (record.paymentStatus !== "authorized") return null;
  const status = statusOf(task);
  const heldKop = record.priceTotalKop;
  // After a dispute, only the performer's share and its part of the commission are charged.
  const share = record.dispute?.payoutShare ?? 100;
  // With 100_000 held and a payoutShare of 60, 60_000 is charged and the remaining 40_000
  // refunded. Once the hold has ended, the two add up to the held price.
  const chargedKop = status === "charged" ? percentOf(heldKop, share) : 0;
  const refundedKop = status === "held" ? 0 : heldKop - chargedKop;
  // If the record has none of the three end dates, the last update of the task stands in.
  const endedAt = record.refundedAt ?? record.cancelledAt ?? record.expiredAt ?? updatedAt;
  return {
    taskId: record.id,
    taskTitle: record.title,
    status,
    taskStatus: record.status,
    heldKop,
    chargedKop,
    refundedKop,
    pricePerformerKop: record.pricePerformerKop,
    priceCommissionKop: record.priceCommissionKop,
    createdAt: record.createdAt,
    heldAt: record.publishedAt ?? record.createdAt,
    chargedAt: status === "charged" ? (payout?.createdAt ?? record.completedAt ?? updatedAt) : null,
    refundedAt: refundedKop > 0 ? endedAt : null,
  };
}

/** A customer's card payments, newest first. */
export const paymentsOf = ({ tasks }: World, person: Person): CustomerPaymentItem[] =>
  [...tasks.values()]
    .flatMap((task) => (task.customer === person ? (paymentOf(task) ?? []) : []))
    .sort((a, b) => b.heldAt.localeCompare(a.heldAt));

export function summaryOf(payments: CustomerPaymentItem[]): CustomerPaymentsSummary {
  const sum = (amountOf: (payment: CustomerPaymentItem) => number) =>
    payments.reduce((total, payment) => total + amountOf(payment), 0);
  // A payment from paymentOf without a refund time has nothing refunded, so it adds 0 whichever
  // way this comparison goes.
  const isOnItsWay = (at: string | null) => Date.now() - Date.parse(at ?? "") < REFUND_TAKES_MS;
  // One payment can count in both chargedTotalKop and refundingKop, when a dispute was resolved in
  // part.
  return {
    activeHoldsKop: sum(({ status, heldKop }) => (status === "held" ? heldKop : 0)),
    chargedTotalKop: sum(({ chargedKop }) => chargedKop),
    refundingKop: sum(({ refundedAt, refundedKop }) => (isOnItsWay(refundedAt) ? refundedKop : 0)),
  };
}

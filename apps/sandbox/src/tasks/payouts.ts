import { randomUUID } from "node:crypto";
import {
  type ActivePayoutItem,
  customerNpdPercent,
  type NpdReceiptView,
  type PayoutDetailResponse,
  type PayoutFailureCode,
  type PayoutHistoryItem,
  type PayoutHoldCategory,
  type SbpBank,
} from "@quorvel/contract";
import { netOf, percentOf } from "../money";
import { announceAct } from "../papers/acts";
import { npdReceiptOf, receiptNumber } from "../papers/npdReceipts";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { moveTask, tell } from "./progress";
import type { Task } from "./task";

export type Payout = {
  id: string;
  task: Task;
  performer: Person;
  grossKop: number;
  status: "pending" | PayoutHistoryItem["status"];
  /** The state at the payment provider. "escalated" and "selfie_failed_hold" need an operator. */
  workflowState: string;
  holdCategory: PayoutHoldCategory;
  holdMs: number;
  createdAt: string;
  expectedAt: string | null;
  paidAt: string | null;
  failureCode: PayoutFailureCode | null;
  /** The tax service's receipt, once there is one. */
  receipt: NpdReceiptView | null;
};

const HOUR_MS = 60 * 60_000;
/** How long the bank takes, also for a trusted performer. */
const TRANSFER_MS = 20_000;
const TRUSTED_FROM_REVIEWS = 10;

export const holdOf = ({ me }: Person): [PayoutHoldCategory, hours: number] =>
  (me.ratingCount ?? 0) >= TRUSTED_FROM_REVIEWS ? ["trusted", 0] : ["new", 24];

/** The performer's part of the price, which a dispute may have reduced. */
export const grossOf = ({ pricePerformerKop, dispute }: Task["record"]) =>
  percentOf(pricePerformerKop, dispute?.payoutShare ?? 100);

/** Plans when the payout is sent: after the hold, and once there is a bank and no failed selfie. */
function planPayout(payout: Payout) {
  const { task, performer, createdAt, holdMs } = payout;
  if (task.selfie?.status === "failed") {
    payout.workflowState = "selfie_failed_hold";
    payout.failureCode = "PAYOUT_BLOCKED_SELFIE_PENDING";
  } else if (performer.bank === null) {
    payout.workflowState = "awaiting_bank";
  } else {
    payout.workflowState = "scheduled";
    const free = Math.max(Date.now(), Date.parse(createdAt) + holdMs);
    payout.expectedAt = new Date(free + TRANSFER_MS).toISOString();
  }
}

/** Creates a payout without a notification. */
export function startPayout(task: Task): Payout {
  const { performer, record } = task;
  if (!performer) throw new Error("Nobody performs this task");
  const [holdCategory, hours] = holdOf(performer);
  const payout: Payout = {
    id: randomUUID(),
    task,
    performer,
    grossKop: grossOf(record),
    status: "pending",
    workflowState: "scheduled",
    holdCategory,
    holdMs: hours * HOUR_MS,
    createdAt: now(),
    expectedAt: null,
    paidAt: null,
    failureCode: null,
    receipt: null,
  };
  planPayout(payout);
  task.payout = payout;
  return payout;
}

/** Creates a payout and notifies the performer. */
export function payOut(world: World, task: Task) {
  const { id, expectedAt } = startPayout(task);
  tell(world, task, task.performer, {
    eventCode: "task_payout_initiated",
    category: "money",
    title: task.record.dispute ? "Выплата по решению спора" : "Заказчик подтвердил работу",
    body: expectedAt ? "Выплата уже в пути" : "Откройте выплату: ей что-то мешает",
    context: { taskId: task.record.id, payoutId: id },
  });
  announceAct(world, task);
}

/** Sets the performer's bank, and continues the payouts that were waiting for it. */
export function chooseBank(world: World, performer: Person, bank: SbpBank) {
  performer.bank = bank;
  for (const payout of payoutsOf(world, performer)) {
    if (payout.workflowState === "awaiting_bank") planPayout(payout);
  }
}

/** Confirms the work, by the customer or because the time for a dispute is over. */
export function confirm(world: World, task: Task) {
  moveTask(world, task, "confirming");
  payOut(world, task);
}

export const payoutsOf = ({ tasks }: World, person: Person): Payout[] =>
  [...tasks.values()]
    .flatMap(({ payout }) => (payout?.performer === person ? payout : []))
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));

/** Handles the bank's answer: the money was sent, or couldn't be. */
export function settlePayout(
  world: World,
  payout: Payout,
  status: PayoutHistoryItem["status"],
  failureCode: PayoutFailureCode | null = null,
) {
  const paid = status === "completed";
  Object.assign(payout, { status, failureCode, expectedAt: null, paidAt: paid ? now() : null });
  const { task, performer, id } = payout;
  if (paid) task.customer.paidTasks += 1;
  tell(world, task, performer, {
    eventCode: paid ? "task_payout_received" : "payout_delayed",
    category: "money",
    title: paid ? "Деньги на карте" : "Выплата не прошла",
    body: task.record.title,
    context: { taskId: task.record.id, payoutId: id },
  });
  if (paid && !task.record.dispute) moveTask(world, task, "paid_out");
  if (npdReceiptOf(world, payout)?.status !== "awaiting_self") return;
  tell(world, task, performer, {
    eventCode: "npd_receipt_self_reminder",
    category: "money",
    title: "Сформируйте чек в «Мой налог»",
    body: task.record.title,
    context: { taskId: task.record.id, payoutId: id },
  });
}

const isHeld = ({ holdMs, status, workflowState }: Payout) =>
  status === "pending" && (holdMs > 0 || workflowState === "selfie_failed_hold");

const common = (payout: Payout) => ({
  payoutId: payout.id,
  taskId: payout.task.record.id,
  taskTitle: payout.task.record.title,
  amountKop: netOf(payout.grossKop),
  createdAt: payout.createdAt,
});

export const activeItem = (payout: Payout): ActivePayoutItem => ({
  ...common(payout),
  status: payout.status,
  workflowState: payout.workflowState,
  holdCategory: payout.holdCategory,
  holdMs: payout.holdMs,
  expectedAt: payout.expectedAt,
  message: null,
  isHeld: isHeld(payout),
});

export const historyItem = (payout: Payout): PayoutHistoryItem => ({
  ...common(payout),
  status: payout.status === "pending" ? "failed" : payout.status,
  paidAt: payout.paidAt,
});

export function payoutDetail(world: World, payout: Payout): PayoutDetailResponse {
  const receipt = npdReceiptOf(world, payout);
  const { record, customer } = payout.task;
  const kind = record.customerPartyKind;
  const { amountKop } = common(payout);
  return {
    ...common(payout),
    ...(kind && { customerPartyKind: kind }),
    performerTaxKind: payout.performer.work.ip.taxKind,
    taskDescription: record.description,
    amountGrossKop: payout.grossKop,
    amountNpdKop: percentOf(payout.grossKop, customerNpdPercent(kind && { kind })),
    amountServiceKop: payout.grossKop - amountKop,
    addressText: record.addressText,
    addressDetails: record.addressDetails,
    customerFirstName: customer.me.firstName,
    customerLastNameInitial: customer.me.lastName.slice(0, 1),
    scheduledDate: record.scheduledDate,
    scheduledTime: record.scheduledTime,
    taskCompletedAt: record.completedAt,
    status: payout.status,
    holdCategory: payout.holdCategory,
    holdMs: payout.holdMs,
    expectedAt: payout.expectedAt,
    paidAt: payout.paidAt,
    operationId: payout.paidAt && `СБП-${payout.id.slice(0, 8).toUpperCase()}`,
    receiptUrl: receipt?.printUrl ?? null,
    receiptNumber: receipt?.printUrl ? receiptNumber(receipt) : null,
    message: null,
    failureCode: payout.failureCode,
  };
}

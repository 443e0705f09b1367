/*
 * Builds the views of a task for its customer, for a performer before and after taking it, and for
 * lists. Each view starts from a copy of `record`, and the keys after the spread replace the
 * record's own. People are cut down to a few fields, with ratings turned from text into numbers.
 * Only the accepted view is also parsed by a schema.
 */
import {
  type TaskCustomerSummary,
  type TaskCustomerView,
  type TaskPerformerAcceptedView,
  TaskPerformerAcceptedViewSchema,
  type TaskPerformerPreview,
  type TaskPerformerSummary,
  type TasksMyActiveItem,
} from "@quorvel/contract";
import { netOf, SERVICE_FEE_PERCENT } from "../money";
import type { Person } from "../people/person";
import { grossOf } from "./payouts";
import type { Task } from "./task";

/**
 * Keeps a missing rating null, while text such as "4.80" becomes 4.8.
 */
const numberOrNull = (text: string | null) => (text === null ? null : Number(text));

const summary = ({ me }: Person) => ({
  id: me.id,
  firstName: me.firstName,
  lastNameInitial: me.lastName.slice(0, 1),
  avatarUrl: me.avatarUrl,
  ratingAvg: numberOrNull(me.ratingAvg),
  ratingCount: me.ratingCount,
});

const customerSummary = (person: Person): TaskCustomerSummary => ({
  ...summary(person),
  paidOutTaskCount: person.paidTasks,
});

/**
 * Before anybody takes the task, `&&` passes the null on, so the view has a null performer and not
 * an empty summary.
 */
const performerSummary = (person: Person | null): TaskPerformerSummary | null =>
  person && { ...summary(person), completionRate: numberOrNull(person.me.completionRate) };

/**
 * Cuts the time to hours and minutes, so that both "14:30" and "14:30:00" end as "T14:30:00.000Z".
 * The stored time is taken as UTC.
 */
const scheduledAt = ({ record }: Task) =>
  `${record.scheduledDate}T${record.scheduledTime.slice(0, 5)}:00.000Z`;

/** A position rounded to about half a kilometre, so that it doesn't reveal the address. */
export const roughly = ({ lat, lng }: { lat: number; lng: number }) => ({
  lat: Math.round(lat * 200) / 200,
  lng: Math.round(lng * 200) / 200,
});

export const customerView = ({ record, performer }: Task): TaskCustomerView => ({
  ...record,
  performer: performerSummary(performer),
});

/**
 * Shows the status as "published" whatever the record holds, and describes the customer by ratings
 * and paid tasks, without a name. The net sum comes straight from `pricePerformerKop`, while the
 * accepted view and the list use `earned`.
 */
export function previewView(task: Task): TaskPerformerPreview {
  const { record, customer } = task;
  return {
    ...record,
    status: "published",
    city: "Тверь",
    locationApprox: roughly(record.location),
    meetingAtTaskSite: false,
    scheduledAt: scheduledAt(task),
    performerNetKop: netOf(record.pricePerformerKop),
    performerFeeRate: SERVICE_FEE_PERCENT,
    distanceM: null,
    isUrgent: false,
    customer: {
      ratingAvg: numberOrNull(customer.me.ratingAvg),
      ratingCount: customer.me.ratingCount ?? 0,
      paidOutTaskCount: customer.paidTasks,
    },
  };
}

const earned = (record: Task["record"]) => netOf(grossOf(record));

/** The view's schema is strict, so the fields for the customer alone must be removed. */
export function acceptedView({ record, customer, selfie }: Task): TaskPerformerAcceptedView {
  // Both kinds of deadline come from the same `deadlineAt`, and the status decides which one is
  // filled. While the check is "awaiting", the submit deadline is set and the retake fields are
  // null; with "retake_required" it is the reverse. Without a check, all of them are null.
  const retake = selfie?.status === "retake_required" ? selfie : null;
  const awaiting = selfie?.status === "awaiting" ? selfie : null;
  // `strip()` gives a schema that drops unknown keys instead of rejecting them. A known field that
  // is missing or has the wrong type can still make `parse` throw.
  return TaskPerformerAcceptedViewSchema.strip().parse({
    ...record,
    performerFeeRate: SERVICE_FEE_PERCENT,
    performerNetKop: earned(record),
    customer: customerSummary(customer),
    activeSelfieCheckPending: selfie?.status === "pending",
    activeSelfieCheckAwaitingSubmission: awaiting !== null,
    selfieCheckPassedForThisTask: selfie?.status === "passed",
    activeSelfieCheckRetakeDeadlineAt: retake?.deadlineAt ?? null,
    activeSelfieCheckRetakeReasonCode: retake?.reasonCode ?? null,
    activeSelfieCheckSubmitDeadlineAt: awaiting?.deadlineAt ?? null,
  });
}

/**
 * Carries both people, so one shape serves the customer's list and the performer's. `isPublished`
 * follows the payment and not the task's status: an accepted task with an authorized payment also
 * gives true. Route points without a title add nothing to `cargoTitles`.
 */
export const listItem = ({
  record,
  updatedAt,
  customer,
  performer,
  route,
  payout,
}: Task): TasksMyActiveItem => ({
  ...record,
  cargoTitles: route.flatMap(({ title }) => title ?? []),
  performerNetKop: earned(record),
  payoutStatus: payout?.status ?? null,
  performer: performerSummary(performer),
  customer: customerSummary(customer),
  isPublished: record.paymentStatus === "authorized",
  updatedAt,
});

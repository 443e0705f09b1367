/*
 * Builds finished tasks for the seed data. pastTask turns a short description into a whole task by
 * counting its times back from now, then lays the given payout and act fields over the records
 * that startPayout and actOf return. It also changes the customer's count of paid tasks, so a call
 * has an effect beyond the task it returns. paid supplies the payout fields for a completed
 * payment.
 */
import type { TaskStatus } from "@quorvel/contract";
import { orderingParty } from "../business/profile";
import { type Act, actOf } from "../papers/acts";
import type { Person } from "../people/person";
import { type Payout, startPayout } from "../tasks/payouts";
import { newTask, type Task, type TaskRecord } from "../tasks/task";

export const HOUR_MS = 60 * 60_000;
/** A day in hours. */
export const DAY = 24;
const PLACES = [
  { addressText: "Тверь, бульвар Радищева, 20", location: { lat: 56.8572, lng: 35.9059 } },
  { addressText: "Тверь, ул. Коминтерна, 48", location: { lat: 56.8445, lng: 35.9098 } },
  { addressText: "Тверь, ул. Благоева, 17", location: { lat: 56.8763, lng: 35.8974 } },
];
export const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR_MS).toISOString();

/** A task that was finished before the sandbox started. */
export type Past = {
  customer: Person;
  performer: Person;
  status: TaskStatus;
  title: string;
  category: string;
  rubles: number;
  /** How many hours ago the work ended. */
  ended: number;
  fields?: Partial<TaskRecord>;
  payout?: Partial<Payout>;
  /** Fields of the act, for a task of a business. */
  act?: Partial<Act>;
};

export function pastTask(past: Past, at: number): Task {
  const { customer, performer, status, ended, rubles, title, category, fields } = past;
  // With ended = 48 the task is created 68 hours ago, accepted 66, started 50, completed 48 and,
  // if paid out, paid 47 hours ago. An ended below 1 would put paidOutAt in the future.
  const started = hoursAgo(ended + 2);
  const task = newTask({
    customer,
    business: orderingParty(customer, customer.business.profile?.business.kind),
    performer,
    status,
    fields: {
      ...PLACES[at % PLACES.length],
      title,
      category,
      pricePerformerKop: rubles * 100,
      scheduledDate: started.slice(0, 10),
      scheduledTime: started.slice(11, 16),
      createdAt: hoursAgo(ended + 20),
      publishedAt: hoursAgo(ended + 20),
      acceptedAt: hoursAgo(ended + 18),
      startedAt: started,
      completedAt: hoursAgo(ended),
      ...(status === "paid_out" && { paidOutAt: hoursAgo(ended - 1) }),
      ...fields,
    },
  });
  if (past.payout) Object.assign(startPayout(task), past.payout);
  // Where actOf gives nothing, the fields land on a throwaway object and are dropped.
  if (past.act) Object.assign(actOf(task) ?? {}, past.act);
  if (past.payout?.status === "completed") customer.paidTasks += 1;
  return task;
}

export const paid = (hours: number): Partial<Payout> => ({
  status: "completed",
  createdAt: hoursAgo(hours),
  paidAt: hoursAgo(hours - 0.1),
  expectedAt: null,
});

import { randomUUID } from "node:crypto";
import type { CancellationType, CancelTaskRequest, MyCancellationItem } from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { announce } from "./news";
import { moveTask } from "./progress";
import { planSearch, startOf } from "./search";
import type { Leaving, Task } from "./task";

const DAY_MS = 24 * 60 * 60_000;
const WINDOW_DAYS = 30;

type Terms = { day: number; month: number | null; risk: number };
/** How often a performer may give up tasks, and how much risk it adds, by how late it happens. */
const TERMS: Record<CancellationType, Terms> = {
  early: { day: 3, month: null, risk: 0 },
  medium: { day: 1, month: 5, risk: 1 },
  late: { day: 1, month: 3, risk: 3 },
  no_show: { day: 1, month: 2, risk: 5 },
};

function typeOf(minutesToStart: number): CancellationType {
  if (minutesToStart >= 120) return "early";
  if (minutesToStart >= 30) return "medium";
  return minutesToStart >= 0 ? "late" : "no_show";
}

function requireAllowance({ work }: Person, cancellationType: CancellationType) {
  const terms = TERMS[cancellationType];
  const within = (days: number) =>
    work.cancellations.filter(
      (each) =>
        each.cancellationType === cancellationType &&
        Date.now() - Date.parse(each.cancelledAt) < days * DAY_MS,
    );
  const check = (scope: "day" | "month", limit: number | null, windowDays: number) => {
    const used = within(windowDays);
    const oldest = used.at(-1);
    if (limit === null || used.length < limit || !oldest) return;
    const retryAfterAt = new Date(Date.parse(oldest.cancelledAt) + windowDays * DAY_MS);
    throw new Refusal(422, "CANCELLATION_LIMIT_EXCEEDED", "Лимит отказов исчерпан", {
      details: {
        cancellationType,
        scope,
        limit,
        windowDays,
        retryAfterAt: retryAfterAt.toISOString(),
      },
    });
  };
  check("day", terms.day, 1);
  check("month", terms.month, WINDOW_DAYS);
}

/** Removes a task's performer and searches for another one, in a larger radius. */
export function reopen(world: World, task: Task, why: Leaving) {
  const { record, performer } = task;
  if (performer) task.leavers.set(performer, why);
  world.taskSockets.leave(record.id, performer?.me.id);
  Object.assign(task, { performer: null, vehicle: null, selfie: null, messages: [] });
  task.told.clear();
  record.escalationStep = Math.max(record.escalationStep, 1);
  moveTask(world, task, "published");
  record.publishedAt = now();
  planSearch(record);
  announce(world, task);
}

/** The performer gives up the task. */
export function withdraw(world: World, task: Task, { reasonCode, reason }: CancelTaskRequest) {
  const { record, performer } = task;
  if (!performer) throw new Error("Nobody can withdraw from a task without a performer");
  const minutesToStart = Math.floor((Date.parse(startOf(record)) - Date.now()) / 60_000);
  // A performer who has started the work is no "no_show".
  const cancellationType = record.startedAt ? "late" : typeOf(minutesToStart);
  requireAllowance(performer, cancellationType);
  const item: MyCancellationItem = {
    id: randomUUID(),
    taskId: record.id,
    taskTitle: record.title,
    cancelledAt: now(),
    minutesToStart,
    cancellationType,
    riskScoreDelta: TERMS[cancellationType].risk,
    reasonCode: reasonCode ?? null,
    note: reason ?? null,
    category: record.category,
  };
  performer.work.cancellations.unshift(item);
  record.wasCancelledByPerformer = true;
  reopen(world, task, "TASK_CANCELLED_BY_YOU");
  return item;
}

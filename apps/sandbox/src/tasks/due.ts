import { closeAct } from "../papers/acts";
import type { World } from "../world";
import { disputeDeadline, passDisputeDeadline } from "./disputes";
import { announce, takeFromFeeds } from "./news";
import { endOffer } from "./offers";
import { confirm, settlePayout } from "./payouts";
import { moveTask, tell } from "./progress";
import { planSearch, stepOf } from "./search";
import type { Task } from "./task";

/** Something that happens to a task at a certain time. */
type Due = { at: string; run: () => void };

function searchOn(world: World, task: Task) {
  const { record } = task;
  if (record.nextEscalationKind === "expiry") {
    takeFromFeeds(world, task, "task_expired_from_feed");
    moveTask(world, task, "expired");
    tell(world, task, task.customer, {
      eventCode: "task_expired",
      title: "Никого не нашли",
      body: "Срок поиска истёк. Деньги вернутся на карту.",
    });
    return;
  }
  record.escalationStep += 1;
  planSearch(record);
  const step = stepOf(record);
  if (step) {
    const { eventCode, title } = step;
    tell(world, task, task.customer, { eventCode, title, body: record.title, priority: "normal" });
  }
  announce(world, task);
}

const duesOf = (world: World, task: Task): Due[] => {
  const { record } = task;
  const dues: Due[] = [];
  if (record.nextEscalationAt !== null) {
    dues.push({ at: record.nextEscalationAt, run: () => searchOn(world, task) });
  }
  const { offer } = task.bargain;
  if (offer) {
    dues.push({
      at: offer.paymentDeadline ?? offer.deadline,
      run: () => endOffer(world, task, "expired"),
    });
  }
  if (record.status === "pending_review" && record.autoConfirmAt) {
    dues.push({ at: record.autoConfirmAt, run: () => confirm(world, task) });
  }
  if (record.status === "disputed" && record.dispute) {
    const at = disputeDeadline(record.dispute);
    dues.push({ at, run: () => passDisputeDeadline(world, task) });
  }
  const { payout } = task;
  if (payout?.status === "pending" && payout.expectedAt) {
    dues.push({ at: payout.expectedAt, run: () => settlePayout(world, payout, "completed") });
  }
  const { act } = task;
  if (act?.acceptanceDueAt && !act.acceptedAt && !act.contestedAt) {
    dues.push({ at: act.acceptanceDueAt, run: () => closeAct(world, { task, act }, "auto") });
  }
  return dues.sort((a, b) => a.at.localeCompare(b.at));
};

/** Runs the next thing that is due for a task now. False if there is none. */
export function skipAhead(world: World, task: Task): boolean {
  const [next] = duesOf(world, task);
  next?.run();
  return next !== undefined;
}

/** Runs everything that is due by now. */
export function catchUp(world: World) {
  const now = new Date().toISOString();
  for (const task of world.tasks.values()) {
    for (const due of duesOf(world, task)) {
      if (due.at <= now) due.run();
    }
  }
}

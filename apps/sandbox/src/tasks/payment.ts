import { now } from "../people/person";
import type { World } from "../world";
import { announce } from "./news";
import { planSearch } from "./search";
import type { Task } from "./task";

/** Handles the bank's answer. Once the money is held, the search for a performer begins. */
export function settlePayment(world: World, task: Task, paid: boolean) {
  const { record } = task;
  if (record.status !== "published" || record.paymentStatus === "authorized") return;
  record.paymentStatus = paid ? "authorized" : "failed";
  if (paid) {
    record.publishedAt = now();
    planSearch(record);
    announce(world, task);
  }
  task.updatedAt = now();
  world.taskSockets.send(record.id, { type: "task_status_changed" });
}

/** Holds the money on a saved card, or gives the payment page. */
export function askForPayment(world: World, task: Task) {
  const { record, customer } = task;
  if (record.paymentStatus !== "authorized" && world.bank.holdOnSavedCard(customer)) {
    settlePayment(world, task, true);
  }
  if (record.paymentStatus === "authorized") return { paymentStatus: "authorized" as const };

  record.paymentStatus = "init";
  const paymentUrl = world.bank.open({
    payer: customer,
    purpose: `Задача «${record.title}». Деньги спишутся, когда вы подтвердите работу.`,
    amountKop: record.priceTotalKop,
    keepsCard: false,
    onSettled: (paid) => settlePayment(world, task, paid),
  });
  return { paymentStatus: "init" as const, paymentUrl };
}

import { notify, signal } from "../live/notify";
import type { World } from "../world";
import { tell } from "./progress";
import { performersNear } from "./search";
import type { Task } from "./task";

/** Notifies each performer nearby once about a new task. */
export function announce(world: World, task: Task) {
  const { id, title, pricePerformerKop } = task.record;
  for (const performer of performersNear(world, task)) {
    if (task.told.has(performer) || task.leavers.has(performer)) continue;
    task.told.add(performer);
    notify(world, performer, {
      eventCode: "task_new_nearby",
      title: "Новая задача рядом",
      body: `${title}, ${(pricePerformerKop / 100).toLocaleString("ru-RU")} ₽`,
      context: { taskId: id },
    });
  }
}

type Gone = "task_accepted_by_other" | "task_cancelled_by_customer" | "task_expired_from_feed";

/** Removes a task from the feeds that performers have open. */
export function takeFromFeeds(world: World, task: Task, eventCode: Gone) {
  for (const performer of performersNear(world, task)) {
    if (performer !== task.performer) {
      signal(world, performer, eventCode, { taskId: task.record.id });
    }
  }
}

export function tellAccepted(world: World, task: Task) {
  tell(world, task, task.customer, {
    eventCode: "task_accepted",
    title: "Исполнитель найден",
    body: task.record.title,
    inChat: "task_accepted",
  });
  takeFromFeeds(world, task, "task_accepted_by_other");
}

export function tellCancelled(world: World, task: Task) {
  const eventCode = "task_cancelled_by_customer";
  if (!task.performer) return takeFromFeeds(world, task, eventCode);
  tell(world, task, task.performer, {
    eventCode,
    title: "Заказчик отменил задачу",
    body: task.record.title,
  });
}

import type { OfflineConflictReason, TaskStatus } from "@quorvel/contract";
import { forbidden, notFound, Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import type { Task } from "./task";

/** The statuses of finished tasks, which have no chat and no live channel any more. */
export const ENDED: readonly TaskStatus[] = [
  "completed",
  "paid_out",
  "refunded",
  "cancelled_by_customer",
  "cancelled_by_performer",
  "expired",
  "resolved_for_performer",
  "resolved_partial",
  "resolved_for_customer",
];

export function findTask(world: World, id: string): Task {
  const task = world.tasks.get(id);
  if (!task) throw notFound("Задача не найдена");
  return task;
}

/** Finds a task for a control call. The error is in English, for the developer. */
export function knownTask(world: World, id: string): Task {
  const task = world.tasks.get(id);
  if (!task) throw notFound(`There is no task ${id}`);
  return task;
}

/** A task of the person, as customer or performer. For anybody else, it seems not to exist. */
export function taskOf(world: World, id: string, person: Person): Task {
  const task = findTask(world, id);
  if (task.customer === person || task.performer === person) return task;
  throw notFound("Задача не найдена");
}

const CONFLICTS: Partial<Record<TaskStatus, OfflineConflictReason>> = {
  published: "replaced",
  accepted: "replaced",
  in_progress: "already_started",
  cancelled_by_customer: "cancelled_by_customer",
  disputed: "dispute_opened",
};

/** `clientRecordedAt` is set for an action that may have waited on the device for a network. */
type Action = { clientRecordedAt?: string | undefined };

/** When the person took the action, even if it was sent much later. */
export const doneAt = ({ clientRecordedAt }: Action): string =>
  clientRecordedAt === undefined ? now() : new Date(clientRecordedAt).toISOString();

const changed = ({ record: { status } }: Task, reason?: OfflineConflictReason) =>
  new Refusal(409, "TASK_STATE_CHANGED", "Задача изменилась, пока действие ждало сети", {
    current_status: status,
    reason: reason ?? CONFLICTS[status] ?? "already_completed",
  });

export function requireStatus(task: Task, allowed: readonly TaskStatus[], action: Action = {}) {
  if (allowed.includes(task.record.status)) return;
  if (action.clientRecordedAt !== undefined) throw changed(task);
  throw new Refusal(409, "WRONG_STATUS", "Сейчас это действие недоступно", {
    details: { status: task.record.status },
  });
}

/** The task for an action that only its performer may take. */
export function performing(world: World, id: string, person: Person, action: Action = {}): Task {
  const task = findTask(world, id);
  if (task.performer === person) return task;
  if (action.clientRecordedAt !== undefined && task.customer !== person) {
    throw changed(task, "replaced");
  }
  throw forbidden("Это может только исполнитель задачи");
}

/** The task for an action that only its customer may take. */
export function ordering(world: World, id: string, person: Person): Task {
  const task = taskOf(world, id, person);
  if (task.customer !== person) throw forbidden("Это может только заказчик задачи");
  return task;
}

/** Refuses photos that weren't uploaded for this task. */
export function requirePhotos(world: World, task: Task, keys: readonly string[]) {
  const ours = (key: string) =>
    key.startsWith(`tasks/${task.record.id}/`) && world.objects.get(key) !== undefined;
  if (keys.every(ours)) return;
  throw new Refusal(403, "PHOTO_KEY_NOT_AUTHORIZED", "Фото не найдены: загрузите их заново");
}

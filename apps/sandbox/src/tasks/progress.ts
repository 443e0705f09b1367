import type { ChatEventCode, TaskStatus } from "@quorvel/contract";
import { REFUSED } from "../live/channels";
import { type News, notify } from "../live/notify";
import type { Person } from "../people/person";
import type { World } from "../world";
import { addSystemMessage } from "./chat";
import { ENDED } from "./rules";
import { setStatus, type Task } from "./task";

/** Changes a task's status, and updates the screens that show the task. */
export function moveTask(world: World, task: Task, status: TaskStatus) {
  const { id } = task.record;
  setStatus(task, status);
  world.taskSockets.send(id, { type: "task_status_changed" });
  if (ENDED.includes(status)) world.taskSockets.close({ key: id }, REFUSED, "TASK_TERMINATED");
}

/** Notifies one side of a task. `inChat` also adds a system message to the chat. */
export function tell(
  world: World,
  task: Task,
  person: Person | null,
  news: News & { inChat?: ChatEventCode },
) {
  const { inChat, ...rest } = news;
  const taskId = task.record.id;
  if (inChat) addSystemMessage(world, task, inChat);
  if (person) notify(world, person, { priority: "high", context: { taskId }, ...rest });
}

import type { TaskStatus } from "@quorvel/contract";
import { sampleRoute } from "../seed/tasks";
import { moveTask, tell } from "../tasks/progress";
import { knownTask } from "../tasks/rules";
import { newTask, type Task, type TaskRecord } from "../tasks/task";
import type { World } from "../world";
import type { Nothing } from ".";

/** What the marketplace holds about a task. */
export type TaskState = Pick<
  Task,
  "record" | "route" | "facts" | "incidents" | "trail" | "messages" | "selfie"
>;

export type TaskCalls = {
  /** Makes a task of a customer, in any status; with a route it is a cargo task. */
  addTask(task: {
    customer: string;
    performer?: string;
    status?: TaskStatus;
    fields?: Partial<TaskRecord>;
    withRoute?: boolean;
  }): { taskId: string };
  /** Moves a task on as the other side would, with a new performer when one is given. */
  moveTask(step: { taskId: string; status: TaskStatus; performer?: string }): Nothing;
  task(which: { taskId: string }): TaskState;
};

export const taskCalls = (world: World): TaskCalls => ({
  addTask({ customer, performer, withRoute, ...rest }) {
    const task = newTask({
      ...rest,
      ...(withRoute && sampleRoute()),
      customer: world.people.known(customer),
      performer: performer === undefined ? null : world.people.known(performer),
    });
    world.tasks.set(task.record.id, task);
    return { taskId: task.record.id };
  },
  moveTask({ taskId, status, performer }) {
    const task = knownTask(world, taskId);
    const before = task.performer;
    if (performer !== undefined) task.performer = world.people.known(performer);
    if (status === "published") task.performer = null;
    moveTask(world, task, status);
    const { title } = task.record;
    if (status === "accepted") {
      tell(world, task, task.customer, {
        eventCode: "task_accepted",
        title: "Исполнитель найден",
        body: title,
        inChat: "task_accepted",
      });
    } else if (status === "cancelled_by_customer") {
      tell(world, task, before, {
        eventCode: "task_cancelled_by_customer",
        title: "Заказчик отменил задачу",
        body: title,
      });
    }
    return {};
  },
  task({ taskId }) {
    const { record, route, facts, incidents, trail, messages, selfie } = knownTask(world, taskId);
    return { record, route, facts, incidents, trail, messages, selfie };
  },
});

import type { TaskStatus } from "@quorvel/contract";
import { orderingParty } from "../business/profile";
import { manyTasks } from "../seed/neighbours";
import { ANNA } from "../seed/people";
import { longRoute, sampleRoute } from "../seed/tasks";
import { lendVehicle } from "../tasks/accept";
import { skipAhead } from "../tasks/due";
import { tellAccepted, tellCancelled } from "../tasks/news";
import { moveTask } from "../tasks/progress";
import { knownTask } from "../tasks/rules";
import { planSearch } from "../tasks/search";
import { newTask, type Task, type TaskRecord } from "../tasks/task";
import type { World } from "../world";
import type { Nothing } from ".";

/** The data of a task that tests may look at. */
type TaskState = Pick<
  Task,
  "record" | "route" | "facts" | "incidents" | "trail" | "messages" | "selfie"
>;

export type TaskCalls = {
  /** Creates a customer's task in any status. With a route, it is a cargo task. */
  addTask(task: {
    customer: string;
    performer?: string;
    status?: TaskStatus;
    fields?: Partial<TaskRecord>;
    /** A "long" route has ten points. */
    withRoute?: boolean | "long";
    /** Ordered in the name of the customer's business. */
    forBusiness?: boolean;
  }): { taskId: string };
  /** Changes a task's status, and its performer if one is given. Notifies both sides. */
  moveTask(step: { taskId: string; status: TaskStatus; performer?: string }): Nothing;
  /** Changes any fields of a task, and updates the screens that show it. */
  changeTask(change: { taskId: string; fields: Partial<TaskRecord> }): Nothing;
  /** Skips to the next thing that time brings to a task: a wider search, or a deadline. */
  skipAhead(which: { taskId: string }): { happened: boolean };
  /** Fills the feed with open tasks around a performer's home. */
  fillFeed(by: { count: number; customer?: string }): Nothing;
  task(which: { taskId: string }): TaskState;
};

const SOFA_TASK = { category: "CARGO", subcategoryId: "CARGO_GAZELLE" };

export const taskCalls = (world: World): TaskCalls => ({
  addTask({ customer: phone, performer, withRoute, forBusiness, ...rest }) {
    const customer = world.people.known(phone);
    const task = newTask({
      ...rest,
      ...(withRoute && {
        ...(withRoute === "long" ? longRoute() : sampleRoute()),
        fields: { ...SOFA_TASK, ...rest.fields },
      }),
      customer,
      business: forBusiness
        ? orderingParty(customer, customer.business.profile?.business.kind)
        : null,
      performer: performer === undefined ? null : world.people.known(performer),
    });
    lendVehicle(task);
    world.tasks.set(task.record.id, task);
    return { taskId: task.record.id };
  },
  moveTask({ taskId, status, performer }) {
    const task = knownTask(world, taskId);
    if (performer !== undefined) task.performer = world.people.known(performer);
    if (status === "published") Object.assign(task, { performer: null, vehicle: null });
    lendVehicle(task);
    moveTask(world, task, status);
    if (status === "accepted") tellAccepted(world, task);
    if (status === "cancelled_by_customer") tellCancelled(world, task);
    return {};
  },
  changeTask({ taskId, fields }) {
    const { record } = knownTask(world, taskId);
    Object.assign(record, fields);
    planSearch(record);
    world.taskSockets.send(taskId, { type: "task_status_changed" });
    return {};
  },
  skipAhead: ({ taskId }) => ({ happened: skipAhead(world, knownTask(world, taskId)) }),
  fillFeed({ count, customer = ANNA }) {
    for (const task of manyTasks(world.people.known(customer), count)) {
      world.tasks.set(task.record.id, task);
    }
    return {};
  },
  task({ taskId }) {
    const { record, route, facts, incidents, trail, messages, selfie } = knownTask(world, taskId);
    return { record, route, facts, incidents, trail, messages, selfie };
  },
});

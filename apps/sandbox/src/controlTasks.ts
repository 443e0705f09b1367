import { randomUUID } from "node:crypto";
import type { Calls } from "./controlCalls";
import { notFound } from "./http/refusal";
import { sampleRoute } from "./seed/tasks";
import { reply } from "./support/tickets";
import { addMessage } from "./tasks/chat";
import { moveTask, tell } from "./tasks/progress";
import { newTask, type Task } from "./tasks/task";
import type { World } from "./world";

const MINUTE_MS = 60_000;

const VERDICTS = {
  passed: ["selfie_check_passed", "Проверка пройдена"],
  retake_required: ["selfie_check_retake_required", "Сделайте селфи ещё раз"],
  failed: ["selfie_check_failed", "Проверка не пройдена"],
} as const;

type TaskCalls = Pick<
  Calls,
  | "addTask"
  | "moveTask"
  | "task"
  | "requestSelfie"
  | "judgeSelfie"
  | "sendMessage"
  | "replyToTicket"
>;

/** The control calls about tasks and what belongs to them. */
export function taskCalls(world: World): TaskCalls {
  const { people, tasks, tickets } = world;
  const known = (taskId: string): Task => {
    const task = tasks.get(taskId);
    if (!task) throw notFound(`There is no task ${taskId}`);
    return task;
  };

  return {
    addTask({ customer, performer, withRoute, ...rest }) {
      const task = newTask({
        ...rest,
        ...(withRoute && sampleRoute()),
        customer: people.known(customer),
        performer: performer === undefined ? null : people.known(performer),
      });
      tasks.set(task.record.id, task);
      return { taskId: task.record.id };
    },
    moveTask({ taskId, status, performer }) {
      const task = known(taskId);
      const before = task.performer;
      if (performer !== undefined) task.performer = people.known(performer);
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
      const { record, route, facts, incidents, trail, messages, selfie } = known(taskId);
      return { record, route, facts, incidents, trail, messages, selfie };
    },
    requestSelfie({ taskId, minutes = 10 }) {
      const task = known(taskId);
      const deadlineAt = new Date(Date.now() + minutes * MINUTE_MS).toISOString();
      task.selfie = { id: randomUUID(), status: "awaiting", deadlineAt, reasonCode: null };
      tell(world, task, task.performer, {
        eventCode: "selfie_check_requested",
        category: "verification",
        title: "Нужна селфи-проверка",
        body: "Сделайте селфи, чтобы продолжить",
      });
      return {};
    },
    judgeSelfie({ taskId, verdict, reasonCode = null }) {
      const task = known(taskId);
      if (!task.selfie) throw notFound("No selfie was asked for");
      Object.assign(task.selfie, { status: verdict, reasonCode });
      const [eventCode, title] = VERDICTS[verdict];
      tell(world, task, task.performer, {
        eventCode,
        category: "verification",
        title,
        body: task.record.title,
      });
      return {};
    },
    sendMessage({ taskId, phone, body }) {
      const content = { messageType: "text", body, antifraudMasked: false } as const;
      const from = { clientMessageId: randomUUID() };
      addMessage(world, known(taskId), people.known(phone), content, from);
      return {};
    },
    replyToTicket({ ticketId, text }) {
      const ticket = tickets.find((each) => each.ticketId === ticketId);
      if (!ticket) throw notFound(`There is no ticket ${ticketId}`);
      reply(world, ticket, text);
      return {};
    },
  };
}

/*
 * Adds messages to a task's chat and passes them on. A message goes into the task's list first,
 * then to the sockets of that task, and one written by a person also notifies the other side. The
 * helpers above decide in which states a chat is open, and find or hide phone numbers in a text.
 */
import { randomUUID } from "node:crypto";
import type { ChatEventCode, Message, TaskStatus } from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { doneAt } from "./rules";
import type { Task } from "./task";

const CHAT_OPEN: readonly TaskStatus[] = [
  "accepted",
  "in_progress",
  "pending_review",
  "confirming",
  "disputed",
];
/**
 * Matches +7 or a separate 8, then ten digits with any spaces, brackets or hyphens between them,
 * as in 8 (000) 000-00-00. It has no global flag, because test would then remember its position
 * from one call to the next.
 */
const PHONE_NUMBER = /(?:\+7|\b8)(?:[\s()-]*\d){10}/;

export const mentionsPhone = (body: string) => PHONE_NUMBER.test(body);
export const hidePhones = (body: string) => body.replace(new RegExp(PHONE_NUMBER, "g"), "•••");

/** A chat is sorted by the time when a message was written, not when it arrived. */
export const moment = (message: Message) => message.sentAt || message.createdAt;

export function requireOpenChat({ record: { status } }: Task) {
  if (CHAT_OPEN.includes(status)) return;
  throw new Refusal(409, "CHAT_CLOSED", "Чат по этой задаче закрыт", { taskStatus: status });
}

/**
 * A plain Omit on a union keeps only the fields its members share. The conditional type applies it
 * to each kind of message separately, so each keeps its own content.
 */
type DistributiveOmit<T, K extends PropertyKey> = T extends unknown ? Omit<T, K> : never;
type Own = "id" | "taskId" | "isRead" | "createdAt" | "sentAt" | "senderId";
export type Content = DistributiveOmit<Exclude<Message, { messageType: "system" }>, Own>;

/** Adds a message. When the device sends it again, gives the first one. */
export function addMessage(
  world: World,
  task: Task,
  sender: Person,
  content: Content,
  from: { clientMessageId: string; clientRecordedAt?: string | undefined },
): Message {
  const taskId = task.record.id;
  // The device's id is looked up per task. An id not seen before gives undefined, which matches no
  // message.
  const known = task.sentMessages.get(from.clientMessageId);
  const earlier = task.messages.find(({ id }) => id === known);
  if (earlier) return earlier;

  const message: Message = {
    ...content,
    id: randomUUID(),
    taskId,
    senderId: sender.me.id,
    isRead: false,
    createdAt: now(),
    sentAt: doneAt(from),
  };
  task.messages.push(message);
  task.sentMessages.set(from.clientMessageId, message.id);
  world.taskSockets.send(taskId, { type: "message", message });
  // There may be no performer yet, and then nobody is notified.
  const reader = sender === task.customer ? task.performer : task.customer;
  if (reader) {
    notify(world, reader, {
      eventCode: "chat_message",
      category: "chat",
      priority: "high",
      title: sender.me.firstName,
      body: content.messageType === "text" ? content.body : "Новое сообщение",
      context: { taskId },
    });
  }
  return message;
}

/**
 * System messages have no sender, count as read from the start and send no notification.
 */
export function addSystemMessage(world: World, task: Task, systemEventCode: ChatEventCode) {
  const taskId = task.record.id;
  const message: Message = {
    id: randomUUID(),
    taskId,
    messageType: "system",
    senderId: null,
    systemEventCode,
    systemEventPayload: {},
    isRead: true,
    createdAt: now(),
    sentAt: now(),
  };
  task.messages.push(message);
  world.taskSockets.send(taskId, { type: "message", message });
}

/*
 * Plays the two sides of a task's chat and its system messages, and fills a chat with history.
 * Each call finds its task with `knownTask` first. Single messages go through `addMessage` and
 * `addSystemMessage`, while `fillChat` builds finished records itself and puts them straight into
 * the task's `messages`, with its pictures in `world.objects`.
 */
import { randomUUID } from "node:crypto";
import type { ChatEventCode, Message } from "@quorvel/contract";
import { addMessage, addSystemMessage } from "../tasks/chat";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type ChatCalls = {
  /** Writes in a task's chat as one of its sides. */
  sendMessage(message: { taskId: string; phone: string; body: string }): Nothing;
  /** Adds a system message to the task's chat. */
  sendSystemMessage(message: { taskId: string; systemEventCode: ChatEventCode }): Nothing;
  /** Adds many older messages to the chat: one for each minute, every tenth a photo. */
  fillChat(by: { taskId: string; count: number }): Nothing;
};

export const chatCalls = (world: World): ChatCalls => ({
  sendMessage({ taskId, phone, body }) {
    const content = { messageType: "text", body, antifraudMasked: false } as const;
    const from = { clientMessageId: randomUUID() };
    addMessage(world, knownTask(world, taskId), world.people.known(phone), content, from);
    return {};
  },

  sendSystemMessage({ taskId, systemEventCode }) {
    addSystemMessage(world, knownTask(world, taskId), systemEventCode);
    return {};
  },

  fillChat({ taskId, count }) {
    const { customer, performer, messages } = knownTask(world, taskId);
    // Two messages in three come from the customer: indexes 0 and 1 are theirs, 2 is the
    // performer's. Before a task has a performer, the customer writes them all.
    const writers = [customer, customer, performer ?? customer];
    // The extra minute keeps the newest one in the past: with a count of 3, they were sent 4, 3
    // and 2 minutes ago.
    const start = Date.now() - (count + 1) * 60_000;
    const earlier = Array.from({ length: count }, (_, index): Message => {
      const sentAt = new Date(start + index * 60_000).toISOString();
      const common = {
        id: randomUUID(),
        taskId,
        senderId: writers[index % writers.length]?.me.id ?? customer.me.id,
        isRead: true,
        createdAt: sentAt,
        sentAt,
      };
      if (index % 10 !== 0) {
        // Bodies differ in length, to vary the layout: index 5 repeats the sentence once, 7 three
        // times, and 4 not at all, which leaves a trailing space for `trim`.
        const body = `Сообщение ${index + 1}. ${"Подъезд со двора, домофон не работает. ".repeat(index % 4)}`;
        return { ...common, messageType: "text", body: body.trim(), antifraudMasked: false };
      }
      // Photos fall on indexes 0, 10, 20 and so on, so at most ten keys are in use, and index 100
      // stores under the key of index 0 again.
      const key = `chat/sample/${index % 100}.svg`;
      world.objects.store(key, "image/svg+xml", samplePhoto(index));
      const mediaUrl = world.objects.url(key);
      return {
        ...common,
        messageType: "photo",
        mediaUrl,
        mediaThumbUrl: mediaUrl,
        mediaMimeType: "image/jpeg",
        mediaImageWidth: index % 20 === 0 ? 1280 : 960,
        mediaImageHeight: index % 20 === 0 ? 960 : 1280,
      };
    });
    // One `unshift` with the whole batch keeps it oldest first, ahead of what the chat already
    // held.
    messages.unshift(...earlier);
    return {};
  },
});

const samplePhoto = (index: number) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3" width="1280" height="960">
      <path fill="hsl(${(index * 37) % 360} 35% 65%)" d="M0 0h4v3H0z"/>
      <path fill="hsl(${(index * 37) % 360} 30% 40%)" d="M0 3l1.5-1.6 1 .9L3.3 1 4 1.8V3z"/>
    </svg>`,
  );

import { randomUUID } from "node:crypto";
import { addMessage } from "../tasks/chat";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type ChatCalls = {
  /** Writes in a task's chat as one of its sides. */
  sendMessage(message: { taskId: string; phone: string; body: string }): Nothing;
};

export const chatCalls = (world: World): ChatCalls => ({
  sendMessage({ taskId, phone, body }) {
    const content = { messageType: "text", body, antifraudMasked: false } as const;
    const from = { clientMessageId: randomUUID() };
    addMessage(world, knownTask(world, taskId), world.people.known(phone), content, from);
    return {};
  },
});

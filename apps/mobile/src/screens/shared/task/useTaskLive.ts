import type { Message } from "@quorvel/contract/chat";
import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { receiveMessage, receiveReadMarks, replaceMessage } from "#/api/chatCache";
import { messagesKey, taskIncidentKey, taskKey, taskRouteKey, unreadCountKey } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { isOfChat, isSameMessage, writtenMessage } from "#/api/writtenMessage";
import { onTaskEvent } from "#/realtime/taskSocket";
import { useOutbox } from "#/session/outbox";
import { useAuthStore } from "#/session/session";

/** Waits this long before it reloads the unread counter: several messages cost one request. */
const COUNTING_DELAY_MS = 200;

/**
 * Keeps a task's state, route, incidents, chat and unread counter current while a screen shows it.
 * Nothing here redraws the screen by itself; what draws the performer's position on a map asks
 * `useLivePosition`.
 */
export function useTaskLive(taskId: string | undefined): void {
  const cache = useQueryClient();
  useEffect(() => {
    if (!taskId) return undefined;
    let counting: ReturnType<typeof setTimeout> | undefined;
    const countSoon = () => {
      clearTimeout(counting);
      const counter = { queryKey: unreadCountKey(taskId), type: "active" } as const;
      counting = setTimeout(() => void cache.refetchQueries(counter), COUNTING_DELAY_MS);
    };

    const leave = onTaskEvent(taskId, (event) => {
      switch (event.type) {
        case "connected":
          return refresh(cache, [
            taskRouteKey(taskId),
            taskIncidentKey(taskId),
            messagesKey(taskId),
            unreadCountKey(taskId),
            taskKey(taskId),
          ]);
        case "task_status_changed":
        case "task_terminated":
          return refresh(cache, [taskKey(taskId)]);
        case "message": {
          const { message } = event;
          if (message.messageType === "system") {
            refresh(cache, [taskRouteKey(taskId)]);
            if (message.systemEventCode === "task_incident") {
              refresh(cache, [taskIncidentKey(taskId)]);
            }
          }
          // This device shows what it sends itself, with its own copies of photos and voice notes.
          if (isWriting(message)) return;
          receiveMessage(cache, message);
          return countSoon();
        }
        case "message_updated":
          return replaceMessage(cache, event.message);
        case "message_read":
          return receiveReadMarks(cache, taskId, event.messageIds);
      }
    });
    return () => {
      clearTimeout(counting);
      leave();
    };
  }, [cache, taskId]);
}

/** Whether this very device is sending the message. The user may also write on another one. */
function isWriting(message: Message): boolean {
  const me = useAuthStore.getState().user?.id ?? "";
  return useOutbox
    .getState()
    .items.some(
      (item) =>
        isOfChat(item) &&
        item.taskId === message.taskId &&
        item.state === "syncing" &&
        isSameMessage(writtenMessage(item, me), message),
    );
}

import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { taskKey } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import type { PushData } from "#/platform/push/fcm.types";
import { feedEvents } from "./feedEvents";
import { feedEventOf, keysOf } from "./outdated";
import type { UserEvent } from "./userEventsSocket";

/** By then an opened notification's screen is there. */
const SCREEN_CHANGE_MS = 500;

/**
 * A notification that the user opens may be newer than the cached data, and the live channel may
 * have missed its event. The task, payout or ticket that it names is read at once. The lists follow
 * later: the opened screen covers most of them by then, and a covered list isn't read.
 */
export function refreshAfterNotification(client: QueryClient, data: PushData): void {
  const { eventCode, ...payload } = data;
  if (typeof eventCode !== "string") return;
  const names = Object.values(payload);
  const isNamed = (key: QueryKey) => key.some((part) => names.includes(part));
  const keys = keysOf({ eventCode, payload });
  const named = new Map(keys.filter(isNamed).map((key) => [String(key), key]));
  // The task is read whatever the event code is, also if this version doesn't know it.
  const { taskId } = payload;
  if (typeof taskId === "string") named.set(String(taskKey(taskId)), taskKey(taskId));
  refresh(client, [...named.values()]);
  const lists = keys.filter((key) => !isNamed(key));
  setTimeout(() => refresh(client, lists), SCREEN_CHANGE_MS);
}

export type Invalidator = { enqueue: (key: QueryKey) => void; clear: () => void };

/** Refreshes the cached data that an event touches, and tells the performer's feed. */
export function handleUserEvent(
  event: UserEvent,
  invalidator: Pick<Invalidator, "enqueue">,
): QueryKey[] {
  const feedEvent = feedEventOf(event.eventCode);
  if (feedEvent) feedEvents.emit(feedEvent);
  const keys = keysOf(event);
  for (const key of keys) invalidator.enqueue(key);
  return keys;
}

/** Gathers keys for a moment, so that a burst of events refreshes each of them once. */
export function createDebouncedInvalidator(client: QueryClient, delayMs = 200): Invalidator {
  const waiting = new Map<string, QueryKey>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const clear = () => {
    clearTimeout(timer);
    timer = undefined;
    waiting.clear();
  };
  const refreshWaiting = () => {
    const keys = [...waiting.values()];
    clear();
    refresh(client, keys);
  };
  return {
    enqueue(key) {
      waiting.set(JSON.stringify(key), key);
      timer ??= setTimeout(refreshWaiting, delayMs);
    },
    clear,
  };
}

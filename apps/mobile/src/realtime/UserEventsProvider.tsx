/*
 * Keeps a socket of user events running while someone is signed in, and passes its events on as
 * query refreshes, banners and re-reads of the user's record. A single effect sets up the
 * subscriptions and undoes them on unmount. The session store decides when the socket starts and
 * stops.
 */
import type { EventCode } from "@quorvel/contract/event-codes";
import { type PropsWithChildren, useEffect } from "react";
import { queryClient } from "#/api/request/queryClient";
import { onBackOnline } from "#/base/connectivity";
import { notificationDedup } from "#/push/dedup";
import { activeChat, notificationBanner, shouldShowBanner } from "#/push/notificationBanner";
import { useAuthStore } from "#/session/session";
import { FEATURE_FLAGS } from "./featureFlags";
import { createDebouncedInvalidator, handleUserEvent, type Invalidator } from "./handleUserEvent";
import { USER_EVENTS_RESYNC_KEYS } from "./outdated";
import { sessionTokens } from "./sessionTokens";
import { type UserEvent, UserEventsWs } from "./userEventsSocket";

/** Keeps what the signed-in user sees up to date with what happens elsewhere. */
export function UserEventsProvider({ children }: PropsWithChildren) {
  // The flag is read once, on mount; a later change has no effect until the provider mounts again.
  useEffect(() => (FEATURE_FLAGS.liveUserEvents ? followUserEvents() : undefined), []);
  return children;
}

function followUserEvents(): () => void {
  const invalidator = createDebouncedInvalidator(queryClient);
  const ws = new UserEventsWs(sessionTokens);
  const followUser = () => {
    const { user } = useAuthStore.getState();
    // Runs on every change of the session store, so start may get the same id repeatedly.
    if (user) return ws.start(user.id);
    ws.stop();
    notificationBanner.clear();
  };

  const stops = [
    ws.onEvent((event) => takeEvent(event, invalidator)),
    ws.onReconnect(() => {
      // Events may have been missed while disconnected, so all these keys are refreshed.
      for (const key of USER_EVENTS_RESYNC_KEYS) invalidator.enqueue(key);
    }),
    useAuthStore.subscribe(followUser),
    onBackOnline(ws.reconnectNow),
  ];
  // The subscription reports only later changes; a user who is already signed in needs this call.
  followUser();

  return () => {
    for (const stop of stops) stop();
    ws.stop();
    invalidator.clear();
  };
}

/** The user's own record holds the risk zone and the block. */
const PROFILE_CODES: readonly string[] = [
  "risk_zone_changed",
  "customer_auto_blocked",
  "fast_cycle_flagged",
] satisfies EventCode[];

function takeEvent(event: UserEvent, invalidator: Invalidator): void {
  const { notificationId, eventCode, priority, title, body, payload } = event;
  // The same notification may have come as a push.
  if (notificationId && notificationDedup.markSeen(notificationId)) return;
  // Only the banner depends on this condition. The refreshes below still happen for the chat on
  // screen.
  if (priority === "high" && shouldShowBanner(eventCode, payload, activeChat.get())) {
    notificationBanner.show({ notificationId, title, body, eventCode, context: payload });
  }
  if (PROFILE_CODES.includes(eventCode)) void useAuthStore.getState().refreshMe();
  handleUserEvent(event, invalidator);
}

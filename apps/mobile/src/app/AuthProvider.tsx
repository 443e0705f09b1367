import { type PropsWithChildren, useEffect } from "react";
import { onUnauthorized } from "../api/client";
import {
  onBackOnline,
  probeBackendNow,
  startReachabilityWatchdog,
  useConnectivity,
} from "../base/connectivity";
import { triggerOutboxSync } from "../offline/sync";
import { appState } from "../platform/system/appState";
import { network } from "../platform/system/network";
import { reconnectAllTaskChatWs } from "../realtime/taskSocket";
import {
  completeProfile,
  followOtherWindows,
  startSession,
  useAuthStore,
} from "../session/session";

/** Restores the session and keeps it, the outbox and the task channels going. */
export function AuthProvider({ children }: PropsWithChildren) {
  useEffect(runSession, []);
  return children;
}

const TICK_MS = 4_000;

function runSession(): () => void {
  const { logout, refreshMe } = useAuthStore.getState();
  void startSession();

  const tick = setInterval(() => {
    if (!useAuthStore.getState().isHydrating) completeProfile();
    triggerOutboxSync();
  }, TICK_MS);

  const stops = [
    () => clearInterval(tick),
    onUnauthorized(() => void logout()),
    appState.onChange((active) => {
      if (!active) return;
      void refreshMe();
      triggerOutboxSync();
    }),
    followNetwork(),
    followOtherWindows(),
    startReachabilityWatchdog(),
    onBackOnline(() => {
      reconnectAllTaskChatWs();
      triggerOutboxSync();
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

function followNetwork(): () => void {
  let wasConnected = false;
  return network.onChange((connected) => {
    useConnectivity.getState().setNetConnected(connected);
    probeBackendNow();
    if (connected && !wasConnected) {
      triggerOutboxSync();
      completeProfile();
    }
    wasConnected = connected;
  });
}

import { type PropsWithChildren, useEffect } from "react";
import { onUnauthorized } from "#/api/request/client";
import { readUnansweredAgain } from "#/api/request/queryClient";
import {
  onBackOnline,
  probeBackendNow,
  startReachabilityWatchdog,
  useConnectivity,
  wasLineGone,
} from "#/base/connectivity";
import { triggerOutboxSync } from "#/offline/sync";
import { appState } from "#/platform/system/appState";
import { network } from "#/platform/system/network";
import { reconnectAllTaskChatWs } from "#/realtime/taskSocket";
import { accountDeleted } from "#/session/accountDeletion";
import {
  completeProfile,
  endRefusedSession,
  followOtherWindows,
  startSession,
  useAuthStore,
} from "#/session/session";
import { reportSignOuts } from "#/session/signOuts";
import { AppDialog } from "#/ui/dialog/dialogStore";

/** Restores the session, and keeps the session, the outbox and the tasks' live channels running. */
export function AuthProvider({ children }: PropsWithChildren) {
  useEffect(runSession, []);
  return children;
}

const TICK_MS = 4_000;

function runSession(): () => void {
  const { refreshMe } = useAuthStore.getState();
  void startSession().then(reportSignOuts);

  const tick = setInterval(() => {
    if (!useAuthStore.getState().isHydrating) completeProfile();
    triggerOutboxSync();
  }, TICK_MS);

  const stops = [
    () => clearInterval(tick),
    onUnauthorized(() => void endRefusedSession()),
    accountDeleted.add(() => void tellDeletion()),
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
      // If only one address hangs, reading it again would end each online time at once.
      if (wasLineGone()) readUnansweredAgain();
      void reportSignOuts();
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

/** A dialog says that the account is deleted: the screen that asked for it has closed by now. */
async function tellDeletion(): Promise<void> {
  const { set } = await import("#/i18n/ru/set");
  AppDialog.alert(set.account_delete.done_title, set.account_delete.done_body);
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

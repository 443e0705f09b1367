import { otherWindows } from "#/platform/system/otherWindows";
import { useOutbox } from "#/session/outbox";
import { useAuthStore } from "#/session/session";

let isRunning = false;

/** Nothing is sent until it is known whose tokens these are: the outbox may be another person's. */
const isOwnOutbox = () => {
  const { tokens, userId } = useAuthStore.getState();
  return tokens !== null && userId !== null && userId === useOutbox.getState().owner;
};

/** Sends what is due, unless a pass is running already. Gives the number of items sent. */
export async function runSyncOnce(): Promise<number> {
  if (isRunning || !isOwnOutbox()) return 0;
  isRunning = true;
  try {
    // Most starts have nothing to send, so they don't wait for the code that sends.
    const { runPass } = await import("./pass");
    return (await otherWindows.runAlone("outbox", runPass)) ?? 0;
  } finally {
    isRunning = false;
  }
}

/** For the user's tap: also sends the items that pause until their next try. */
export function syncNow(): void {
  useOutbox.getState().endPauses();
  triggerOutboxSync();
}

export function triggerOutboxSync(): void {
  if (!isOwnOutbox()) return;
  if (useOutbox.getState().syncable().length === 0) return;
  runSyncOnce().catch((error: unknown) => console.warn("[outbox] the sync failed:", error));
}

import { useOutbox } from "../../session/outbox";
import { useAuthStore } from "../../session/session";

let isRunning = false;

/** Sends what is due; does nothing while it is at it already. Gives the number of items sent. */
export async function runSyncOnce(): Promise<number> {
  if (isRunning) return 0;
  isRunning = true;
  try {
    // Most starts have nothing to send, so they don't wait for the code that sends.
    const { runPass } = await import("./pass");
    return await runPass();
  } finally {
    isRunning = false;
  }
}

export function triggerOutboxSync(): void {
  if (useAuthStore.getState().tokens === null) return;
  if (useOutbox.getState().syncable().length === 0) return;
  runSyncOnce().catch((error: unknown) => console.warn("[outbox] the sync failed:", error));
}

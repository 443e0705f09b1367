import { background } from "#/platform/system/background";
import type { HeadlessEvent } from "#/platform/system/background.types";
import { useOutbox } from "#/session/outbox";
import { ensureTokensLoaded } from "#/session/session";
import { reportSignOuts } from "#/session/signOuts";
import { runSyncOnce } from "./sync";

export async function runBackgroundSync(): Promise<void> {
  await reportSignOuts();
  const { syncable } = useOutbox.getState();
  // The next run is 15 minutes away at best. A sent record makes its photos due: they go now, too.
  while (syncable().length > 0 && (await ensureTokensLoaded()) && (await runSyncOnce()) > 0);
}

/** Unsent actions go out also while the application is closed. */
export function configureBackgroundFetch(): void {
  const settings = {
    minimumIntervalMinutes: 15,
    headless: true,
    continueAfterClosing: true,
    startAfterReboot: true,
  };
  const run = (taskId: string) => void runAndFinish(taskId);
  background.configure(settings, run, background.finish).catch((error: unknown) => {
    console.warn("[outbox] no background runs:", error);
  });
}

/** The same in a process without a screen, started only for this run. */
export async function backgroundSyncHeadlessTask({
  taskId,
  timeout,
}: HeadlessEvent): Promise<void> {
  if (timeout) background.finish(taskId);
  else await runAndFinish(taskId);
}

async function runAndFinish(taskId: string): Promise<void> {
  try {
    await runBackgroundSync();
  } catch (error) {
    console.warn("[outbox] the background run failed:", error);
  } finally {
    background.finish(taskId);
  }
}

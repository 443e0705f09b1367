import { startServerClock } from "#/base/serverClock";
import { kv } from "#/platform/storage/kv";
import { kvStorage } from "#/platform/storage/kvStorage";

const INSTANCE = "server-clock";
const ENTRY = "ahead";

/** An application that starts in a cellar gets no answer, and its phone is as far off as before. */
export function restoreServerClock(): void {
  const keep = (ahead: number) => void kvStorage(INSTANCE).setItem(ENTRY, String(ahead));
  startServerClock(Number(kv.get(INSTANCE, ENTRY) ?? 0), keep);
}

import { startServerClock } from "#/base/serverClock";
import { kv } from "#/platform/storage/kv";
import { kvStorage } from "#/platform/storage/kvStorage";

const INSTANCE = "server-clock";
const ENTRY = "ahead";

/** Without a network no answer tells the time, and the phone's clock is as wrong as before. */
export function restoreServerClock(): void {
  const keep = (ahead: number) => void kvStorage(INSTANCE).setItem(ENTRY, String(ahead));
  startServerClock(Number(kv.get(INSTANCE, ENTRY) ?? 0), keep);
}

const WINDOW_MS = 10 * 60 * 1000;
const SWEEP_FROM = 50;

/** Remembers the handled notifications, as the same one may come by push and over the socket. */
export function createDedupStore(windowMs = WINDOW_MS) {
  const seenAt = new Map<string, number>();
  const isFresh = (at: number | undefined, now: number) => at !== undefined && now - at <= windowMs;

  return {
    /** Whether the id was recorded already. Records it if not. */
    markSeen(id: string): boolean {
      const now = Date.now();
      if (seenAt.size >= SWEEP_FROM) {
        for (const [each, at] of seenAt) if (!isFresh(at, now)) seenAt.delete(each);
      }
      if (isFresh(seenAt.get(id), now)) return true;
      seenAt.set(id, now);
      return false;
    },
    hasSeen: (id: string): boolean => isFresh(seenAt.get(id), Date.now()),
    clear: (): void => seenAt.clear(),
    size: (): number => seenAt.size,
  };
}

export const notificationDedup = createDedupStore();

import { useEffect, useState } from "react";

/**
 * The time in milliseconds, anew every `interval` as long as it is before `until`; by the phone's own
 * clock unless another one is given.
 */
export function useNow(
  interval: number,
  until = Number.POSITIVE_INFINITY,
  clock: () => number = Date.now,
): number {
  const [now, setNow] = useState(clock);
  useEffect(() => {
    // Also for an end that can't be read.
    if (!(clock() < until)) return undefined;
    const tick = () => {
      setNow(clock());
      if (clock() >= until) clearInterval(timer);
    };
    const timer = setInterval(tick, interval);
    // The clock may have stood still before.
    tick();
    return () => clearInterval(timer);
  }, [interval, until, clock]);
  return now;
}

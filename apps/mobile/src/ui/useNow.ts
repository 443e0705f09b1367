import { useEffect, useState } from "react";

/** The time in milliseconds, anew every `interval` as long as it is before `until`. */
export function useNow(interval: number, until = Number.POSITIVE_INFINITY): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    // Also for an end that can't be read.
    if (!(Date.now() < until)) return undefined;
    const tick = () => {
      setNow(Date.now());
      if (Date.now() >= until) clearInterval(timer);
    };
    const timer = setInterval(tick, interval);
    // The clock may have stood still before.
    tick();
    return () => clearInterval(timer);
  }, [interval, until]);
  return now;
}

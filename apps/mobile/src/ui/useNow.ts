import { useEffect, useState } from "react";
import { serverNow } from "#/base/serverClock";

const clock = () => serverNow().getTime();

/**
 * The time in milliseconds, anew every `interval` as long as it is before `until`. It is the
 * marketplace's, which sets what is counted down to: a phone's clock may be off by an hour.
 */
export function useNow(interval: number, until = Number.POSITIVE_INFINITY): number {
  const [now, setNow] = useState(clock);
  useEffect(() => {
    const tick = () => {
      const time = clock();
      // Whoever counts down must see the end, also one that came before the first tick.
      setNow((shown) => (time < until || shown < until ? time : shown));
    };
    // The clock may have stood still before.
    tick();
    if (!(until > 0)) return undefined;
    // Also past the end: a phone whose clock was set may have reached it too early.
    const timer = setInterval(tick, interval);
    return () => clearInterval(timer);
  }, [interval, until]);
  return now;
}

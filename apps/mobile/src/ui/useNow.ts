import { useEffect, useState } from "react";
import { serverNow } from "#/base/serverClock";

const clock = () => serverNow().getTime();

/**
 * The server's time in milliseconds, updated every `interval` until `until`. Deadlines come from
 * the server, and a phone's clock may be off by an hour.
 */
export function useNow(interval: number, until = Number.POSITIVE_INFINITY): number {
  const [now, setNow] = useState(clock);
  useEffect(() => {
    const tick = () => {
      const time = clock();
      // Update once more after `until`: a countdown has to see its end.
      setNow((shown) => (time < until || shown < until ? time : shown));
    };
    // An earlier `until` may have stopped the updates.
    tick();
    if (!(until > 0)) return undefined;
    // The timer goes on after `until`. If the user had set the phone's clock, a countdown ends too
    // early, and has to go on once the server's next answer corrects the time.
    const timer = setInterval(tick, interval);
    return () => clearInterval(timer);
  }, [interval, until]);
  return now;
}

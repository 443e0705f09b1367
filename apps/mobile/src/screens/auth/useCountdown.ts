import { useEffect, useState } from "react";

/** Seconds left, and a restart. Time in the background counts: the user is reading the SMS. */
export function useCountdown(seconds: number): [left: number, restart: () => void] {
  const inFull = () => Date.now() + seconds * 1000;
  const [end, setEnd] = useState(inFull);
  const [now, setNow] = useState(Date.now);
  const left = Math.min(seconds, Math.max(0, Math.ceil((end - now) / 1000)));

  const isRunning = left > 0;
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => {
      const time = Date.now();
      setNow(time);
      // Without this, a clock that was set back by an hour would add an hour to the wait.
      setEnd((planned) => Math.min(planned, time + seconds * 1000));
    }, 1000);
    return () => clearInterval(timer);
  }, [isRunning, seconds]);

  const restart = () => {
    setNow(Date.now());
    setEnd(inFull());
  };
  return [left, restart];
}

import { useRef, useState } from "react";

/**
 * Lets one thing run at a time: a press meanwhile does nothing. `latest` ends when the last run has
 * ended, however it did.
 */
export function useOneRun() {
  const running = useRef(false);
  const latest = useRef<Promise<unknown>>(Promise.resolve());
  const [busy, setBusy] = useState(false);
  const run = (action: () => Promise<unknown>): void => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    latest.current = action().finally(() => {
      running.current = false;
      setBusy(false);
    });
  };
  return { busy, run, latest };
}

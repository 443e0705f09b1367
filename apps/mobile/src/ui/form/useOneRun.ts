import { useRef, useState } from "react";

/**
 * Runs one action at a time and ignores presses meanwhile. `latest` settles with the last action.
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

import type { OtherWindows } from "./otherWindows.types";

export const otherWindows: OtherWindows = {
  runAlone: (task, run) =>
    // Pages without encryption have no locks.
    navigator.locks
      ? navigator.locks.request(task, { ifAvailable: true }, async (lock) =>
          lock ? run() : undefined,
        )
      : run(),

  onChange(instance, listener) {
    const tell = ({ key }: StorageEvent) => {
      // Without a key everything was cleared.
      if (key === null || key.startsWith(`${instance}/`)) listener();
    };
    window.addEventListener("storage", tell);
    return () => window.removeEventListener("storage", tell);
  },
};

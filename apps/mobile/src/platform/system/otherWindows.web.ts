import type { OtherWindows } from "./otherWindows.types";

export const otherWindows: OtherWindows = {
  runAlone: (task, run) =>
    // Pages that weren't loaded over a secure connection have no locks.
    navigator.locks
      ? navigator.locks.request(task, { ifAvailable: true }, async (lock) =>
          lock ? run() : undefined,
        )
      : run(),

  onChange(instance, listener) {
    const tell = ({ key }: StorageEvent) => {
      // No key means that the whole storage was cleared.
      if (key === null || key.startsWith(`${instance}/`)) listener();
    };
    window.addEventListener("storage", tell);
    return () => window.removeEventListener("storage", tell);
  },
};

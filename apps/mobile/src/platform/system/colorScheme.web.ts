import { useSyncExternalStore } from "react";

const listeners = new Set<() => void>();
/** Unit tests have no screen to ask. */
const query = globalThis.matchMedia?.("(prefers-color-scheme: dark)");
// Read once: reading the query between a change and its event swallows the event for all listeners.
let isDark = query?.matches ?? false;
query?.addEventListener("change", ({ matches }) => {
  isDark = matches;
  for (const listener of [...listeners]) listener();
});

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useColorScheme = () =>
  useSyncExternalStore(subscribe, () => (isDark ? "dark" : "light"));

import type { StateStorage } from "zustand/middleware";
import { kv } from "./kv";

/**
 * One key-value instance in the form in which the persisted stores want it. For choices that may be
 * lost: on a full disk one lasts until the application ends.
 */
export const kvStorage = (instance: string): StateStorage => ({
  getItem: (entry) => kv.get(instance, entry) ?? null,
  setItem(entry, text) {
    try {
      kv.set(instance, entry, text);
    } catch (error) {
      console.warn(`[${instance}] a choice was not saved:`, error);
    }
  },
  removeItem: (entry) => kv.delete(instance, entry),
});

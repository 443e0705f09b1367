import type { StateStorage } from "zustand/middleware";
import { kv } from "./kv";

/**
 * A key-value instance as the storage of a persisted zustand store. Only for choices that may be
 * lost: on a full disk they last until the application ends.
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

import type { StateStorage } from "zustand/middleware";
import { kv } from "./kv";

/** One key-value instance in the form in which the persisted stores want it. */
export const kvStorage = (instance: string): StateStorage => ({
  getItem: (entry) => kv.get(instance, entry) ?? null,
  setItem: (entry, text) => kv.set(instance, entry, text),
  removeItem: (entry) => kv.delete(instance, entry),
});

import type { KeyValueStore } from "./kv.types";

const key = (instance: string, entry: string) => `${instance}/${entry}`;

export const kv: KeyValueStore = {
  get: (instance, entry) => localStorage.getItem(key(instance, entry)) ?? undefined,
  set: (instance, entry, text) => localStorage.setItem(key(instance, entry), text),
  delete: (instance, entry) => localStorage.removeItem(key(instance, entry)),
  entries: (instance) =>
    Object.keys(localStorage)
      .filter((name) => name.startsWith(key(instance, "")))
      .map((name) => name.slice(key(instance, "").length)),
};

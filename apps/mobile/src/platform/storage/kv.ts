import { createMMKV, type MMKV } from "react-native-mmkv";
import type { KeyValueStore } from "./kv.types";

const instances = new Map<string, MMKV>();

function open(id: string): MMKV {
  const known = instances.get(id);
  if (known) return known;
  const made = createMMKV({ id });
  instances.set(id, made);
  return made;
}

export const kv: KeyValueStore = {
  get: (instance, entry) => open(instance).getString(entry),
  set: (instance, entry, text) => open(instance).set(entry, text),
  delete: (instance, entry) => {
    open(instance).remove(entry);
  },
  entries: (instance) => open(instance).getAllKeys(),
};

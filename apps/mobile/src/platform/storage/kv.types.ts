/**
 * Small texts that can be read without waiting: the first frame needs the theme, and a background
 * run reads the outbox right after loading. An instance is a file of its own on the phone.
 */
export type KeyValueStore = {
  get(instance: string, entry: string): string | undefined;
  set(instance: string, entry: string, text: string): void;
  delete(instance: string, entry: string): void;
  /** The names of all entries. */
  entries(instance: string): string[];
};

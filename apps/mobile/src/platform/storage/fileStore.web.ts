export type StoredFile = { bytes: Uint8Array<ArrayBuffer>; type: string; modifiedAt: number };
type StoredEntry = StoredFile | "directory";

/** Entries by path, kept over reloads. */
type FileStore = {
  get(path: string): Promise<StoredEntry | undefined>;
  set(path: string, entry: StoredEntry): Promise<void>;
  delete(path: string): Promise<void>;
  /** Every path below a directory, at any depth. */
  below(path: string): Promise<string[]>;
};

export const openFileStore = (): FileStore =>
  typeof indexedDB === "undefined" ? memoryStore() : databaseStore();

const ENTRIES = "entries";

function databaseStore(): FileStore {
  let opening: Promise<IDBDatabase> | undefined;

  const open = () => {
    opening ??= new Promise((resolve, reject) => {
      const request = indexedDB.open("quorvel-files", 1);
      request.onupgradeneeded = () => request.result.createObjectStore(ENTRIES);
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
    return opening;
  };

  async function run<T>(
    mode: IDBTransactionMode,
    ask: (entries: IDBObjectStore) => IDBRequest<T>,
  ): Promise<T> {
    const transaction = (await open()).transaction(ENTRIES, mode);
    const request = ask(transaction.objectStore(ENTRIES));
    return new Promise((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
    });
  }

  return {
    get: (path) => run("readonly", (entries) => entries.get(path)),
    set: async (path, entry) =>
      void (await run("readwrite", (entries) => entries.put(entry, path))),
    delete: (path) => run("readwrite", (entries) => entries.delete(path)),
    below: async (path) => {
      // "0" is the character after "/".
      const range = IDBKeyRange.bound(`${path}/`, `${path}0`, false, true);
      return (await run("readonly", (entries) => entries.getAllKeys(range))).map(String);
    },
  };
}

/** For places without a database, such as tests. */
function memoryStore(): FileStore {
  const entries = new Map<string, StoredEntry>();
  return {
    get: async (path) => entries.get(path),
    set: async (path, entry) => void entries.set(path, entry),
    delete: async (path) => void entries.delete(path),
    below: async (path) => [...entries.keys()].filter((key) => key.startsWith(`${path}/`)),
  };
}

import { hashKey, type QueryClient, type QueryKey } from "@tanstack/react-query";
import {
  type PersistedClient,
  type Persister,
  type PersistQueryClientOptions,
  persistQueryClientRestore,
  persistQueryClientSubscribe,
} from "@tanstack/react-query-persist-client";
import { ENV } from "#/base/env";
import { kv } from "#/platform/storage/kv";
import { appState } from "#/platform/system/appState";

/* What a user may open without a network, kept from one start to the next. */

const INSTANCE = "query-cache";
const ENTRY = "quorvel-offline-query-cache";
const WRITE_INTERVAL_MS = 1_000;

/** Queries with a persisted key live as long in memory, or they would be missing from the copy. */
export const OFFLINE_CACHE_GC_TIME = 7 * 24 * 60 * 60_000;

const TASK_DATA: readonly unknown[] = ["my-active", "detail", "incident", "waybill", "route"];

/** `keptData.ts` has the schema of each. */
export function isOfflineReadCacheKey([first, second, third]: QueryKey): boolean {
  if (first === "tasks") return TASK_DATA.includes(second) || third === "route";
  if (first === "messages") return second === "list";
  // The categories tell which tasks carry cargo, and so have a route and a waybill to show.
  return first === "categories" && second === "active";
}

type StoredQuery = PersistedClient["clientState"]["queries"][number];
type Head = Pick<PersistedClient, "timestamp" | "buster"> & { writtenBy?: string };
type QueryHead = Pick<StoredQuery, "queryKey" | "queryType"> &
  Pick<StoredQuery["state"], "dataUpdatedAt">;

/*
 * A line for the whole copy, then two for each query: what it is, and its data. So a change writes
 * out one query anew, not all of them.
 */
const linesOf = ({ clientState }: PersistedClient): string[] =>
  clientState.queries.flatMap(({ queryKey, queryType, state }) => {
    const head: QueryHead = { queryKey, queryType, dataUpdatedAt: state.dataUpdatedAt };
    return [JSON.stringify(head), jsonOf(state.data)];
  });

const texts = new WeakMap<object, string>();

/** Cached data is replaced and never changed in place, so each piece is written out only once. */
function jsonOf(data: unknown): string {
  if (typeof data !== "object" || data === null) return JSON.stringify(data);
  const known = texts.get(data);
  if (known !== undefined) return known;
  const text = JSON.stringify(data);
  texts.set(data, text);
  return text;
}

function parseData(text: string): unknown {
  const data: unknown = JSON.parse(text);
  if (typeof data === "object" && data !== null) texts.set(data, text);
  return data;
}

let waiting: PersistedClient | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
let written: string[] = [];

function writeWaiting(): void {
  timer = undefined;
  if (!waiting) return;
  const { timestamp, buster } = waiting;
  const lines = linesOf(waiting);
  waiting = undefined;
  // Most events of the cache concern data that isn't kept, or only that a request is under way.
  if (lines.length === written.length && lines.every((line, at) => line === written[at])) return;
  const head: Head = { timestamp, buster, writtenBy: ENV.appVersion };
  try {
    kv.set(INSTANCE, ENTRY, [JSON.stringify(head), ...lines].join("\n"));
    written = lines;
  } catch (error) {
    console.warn("[offline] the cached data was not saved:", error);
  }
}

async function readCopy(): Promise<PersistedClient | undefined> {
  const text = kv.get(INSTANCE, ENTRY);
  if (!text) return undefined;
  try {
    const [first = "", ...lines] = text.split("\n");
    const { writtenBy, ...head }: Head = JSON.parse(first);
    const oldest = Date.now() - OFFLINE_CACHE_GC_TIME;
    const queries: StoredQuery[] = [];
    for (let at = 0; at + 1 < lines.length; at += 2) {
      const query: QueryHead = JSON.parse(lines[at] ?? "");
      // The copy as a whole is always new, so each query is dropped by its own age.
      if (query.dataUpdatedAt >= oldest) queries.push(restored(query, lines[at + 1] ?? ""));
    }
    const isOwn = writtenBy === ENV.appVersion;
    const shown = isOwn ? queries : await readableOf(queries);
    return { ...head, clientState: { mutations: [], queries: shown } };
  } catch {
    clearPersistedQueryCache();
    return undefined;
  }
}

/** A screen that fails on what is kept would fail again at every start. */
async function readableOf(queries: StoredQuery[]): Promise<StoredQuery[]> {
  const { readAnew } = await import("./keptData");
  return queries.flatMap((query) => {
    try {
      const data = readAnew(query.queryKey, query.state.data);
      return [{ ...query, state: { ...query.state, data } }];
    } catch {
      return [];
    }
  });
}

function restored({ queryKey, queryType, ...state }: QueryHead, data: string): StoredQuery {
  return {
    queryKey,
    queryHash: hashKey(queryKey),
    ...(queryType && { queryType }),
    dehydratedAt: state.dataUpdatedAt,
    // Good data whose last refresh failed is still good data.
    state: {
      ...state,
      // Also when it is new: the application may have ended before a change was answered.
      isInvalidated: true,
      data: parseData(data),
      dataUpdateCount: 1,
      error: null,
      errorUpdateCount: 0,
      errorUpdatedAt: 0,
      fetchFailureCount: 0,
      fetchFailureReason: null,
      fetchMeta: null,
      status: "success",
      fetchStatus: "idle",
    },
  };
}

/** Also drops the write that waits: it would bring the old data back. */
export function clearPersistedQueryCache(): void {
  clearTimeout(timer);
  timer = undefined;
  waiting = undefined;
  written = [];
  kv.delete(INSTANCE, ENTRY);
}

export const queryPersister: Persister = {
  persistClient(client) {
    waiting = client;
    timer ??= setTimeout(writeWaiting, WRITE_INTERVAL_MS);
  },
  restoreClient: readCopy,
  removeClient: clearPersistedQueryCache,
};

export const persistOptions: Omit<PersistQueryClientOptions, "queryClient"> = {
  persister: queryPersister,
  maxAge: OFFLINE_CACHE_GC_TIME,
  buster: "v1",
  dehydrateOptions: {
    shouldDehydrateQuery: ({ queryKey, state }) =>
      state.data !== undefined && isOfflineReadCacheKey(queryKey),
    shouldDehydrateMutation: () => false,
  },
  // Restored data that no screen has asked for yet would otherwise be gone in five minutes.
  hydrateOptions: { defaultOptions: { queries: { gcTime: OFFLINE_CACHE_GC_TIME } } },
};

/** Before the first screen is drawn, which then has its data at once. Never fails. */
export const restoreQueries = (queryClient: QueryClient): Promise<void> =>
  persistQueryClientRestore({ queryClient, ...persistOptions }).catch(() => {});

/** Keeps the copy up to date from now on; gives the stop function. */
export function keepQueries(queryClient: QueryClient): () => void {
  const stop = persistQueryClientSubscribe({ queryClient, ...persistOptions });
  // In the background no timer runs, and the system may end the application there.
  const unfollow = appState.onChange((isActive) => {
    if (!isActive) writeWaiting();
  });
  return () => {
    stop();
    unfollow();
  };
}

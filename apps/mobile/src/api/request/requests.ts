import type { Schema } from "@quorvel/contract/common";
import {
  type QueryClient,
  type QueryKey,
  useMutation,
  useQueryClient,
} from "@tanstack/react-query";
import { ApiError, NetworkError, SenderGoneError } from "../../base/errors";
import { apiGet, apiPatch, apiPost, parseResponse } from "./client";

/* What the data hooks are made of: a request with a checked answer, and an action on it. */

export const getAs = async <T>(
  answer: Schema<T>,
  address: string,
  options?: Parameters<typeof apiGet>[1],
): Promise<T> => parseResponse(await apiGet(address, options), answer);

export const postAs = async <T>(
  answer: Schema<T>,
  address: string,
  body?: unknown,
  options?: Parameters<typeof apiPost>[2],
): Promise<T> => parseResponse(await apiPost(address, body, options), answer);

export const patchAs = async <T>(
  answer: Schema<T>,
  address: string,
  body: unknown,
  options?: Parameters<typeof apiPatch>[2],
): Promise<T> => parseResponse(await apiPatch(address, body, options), answer);

/** What a caller may hand in, before the schema fills in defaults and trims texts. */
export type Written<S extends Schema<unknown>> = S["_zod"]["input"];
type Read<S extends Schema<unknown>> = S["_zod"]["output"];

/**
 * Refuses a malformed body with the schema's own error before anything is sent. The schema is built
 * for the first body: a screen that only offers the action doesn't wait for it.
 */
export const checked =
  <S extends Schema<unknown>>(schema: () => S) =>
  <Output>(send: (body: Read<S>) => Promise<Output>) =>
  async (body: Written<S>): Promise<Output> =>
    send(schema().parse(body));

/** The identifier that a screen may not know yet. Its query waits; only a forced fetch gets here. */
export function known(id: string | undefined, name: string): string {
  if (id) return id;
  throw new Error(`No ${name}`);
}

/** Marks everything under these keys as outdated; what is on screen is fetched anew. */
export function refresh(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) {
    readUnseenAnew(cache, queryKey);
    void cache.invalidateQueries({ queryKey });
  }
}

/**
 * What is on screen is read anew by itself. What nobody looks at may be under way as well: its answer
 * would put back what was before the change, and count as new.
 */
function readUnseenAnew(cache: QueryClient, queryKey: QueryKey): void {
  const unseen = { queryKey, type: "inactive", fetchStatus: "fetching" } as const;
  for (const reading of cache.getQueryCache().findAll(unseen)) {
    reading.fetch(undefined, { cancelRefetch: true }).catch(() => {});
  }
}

/** The same for news from the server, which also make outdated what is being read meanwhile. */
export function refreshAfterNews(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) void readNews(cache, queryKey);
}

/**
 * Resolves once the news are there, as far as they are on screen. A first reading can't be broken
 * off: it comes to its end and is then done again.
 */
async function readNews(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  const firstReadings = cache.getQueryCache().findAll({
    queryKey,
    fetchStatus: "fetching",
    predicate: ({ state }) => state.data === undefined,
  });
  readUnseenAnew(cache, queryKey);
  await cache.invalidateQueries({ queryKey });
  await Promise.all(firstReadings.map((reading) => cache.invalidateQueries(reading)));
}

/** Looks whether anything is new, though nothing was changed: an answer that is on its way is new enough. */
export function readAgain(cache: QueryClient, keys: readonly QueryKey[]): void {
  for (const queryKey of keys) {
    void cache.invalidateQueries({ queryKey }, { cancelRefetch: false });
  }
}

/**
 * Shows at once what a change has done to something that was read before. A read that the change has
 * overtaken is dropped: it would deny it.
 */
export async function changeHeld<State>(
  cache: QueryClient,
  queryKey: QueryKey,
  change: (held: State) => State,
): Promise<void> {
  await cache.cancelQueries({ queryKey, exact: true });
  cache.setQueryData<State>(queryKey, (held) => (held === undefined ? held : change(held)));
}

type Outdated<Input, Output> =
  readonly QueryKey[] | ((output: Output | undefined, input: Input) => readonly QueryKey[]);

/**
 * A change on the server, and the keys that it makes outdated. A conflict says that they were outdated
 * already: somebody else, or another device, was quicker. Without an answer, or with one of a server
 * in trouble, the change may have been made all the same.
 */
export function useAction<Output, Input = void>(
  send: (input: Input) => Promise<Output>,
  outdated: Outdated<Input, Output> = [],
) {
  const cache = useQueryClient();
  const refreshAfter = (output: Output | undefined, input: Input) =>
    refresh(cache, typeof outdated === "function" ? outdated(output, input) : outdated);
  return useMutation({
    mutationFn: (input: Input) => send(input),
    onSuccess: refreshAfter,
    onError: (error, input) => {
      if (mayBeOutdated(error)) refreshAfter(undefined, input);
    },
  });
}

/** Whether what is held may be out of date after this failure of a change. */
export const mayBeOutdated = (error: unknown): boolean =>
  error instanceof NetworkError ||
  (error instanceof ApiError && (error.status === 409 || error.status >= 500));

/** Whether the server has said that it didn't make a change; one in trouble doesn't say. */
export const isAnswered = (failure: unknown): boolean =>
  failure instanceof ApiError && failure.status < 500;

/**
 * For a change that failed, maybe only because its answer got lost: `look` reads what holds now and
 * gives what the change has come to, or undefined when it wasn't made.
 */
export async function orWhatHolds<Outcome>(
  failure: unknown,
  look: () => Promise<Outcome | undefined>,
): Promise<Outcome> {
  // Whoever has signed in meanwhile made no change, and hears nothing of its failure.
  if (isAnswered(failure) || failure instanceof SenderGoneError) throw failure;
  const outcome = await look().catch((error) => {
    if (error instanceof SenderGoneError) throw error;
  });
  if (outcome === undefined) throw failure;
  return outcome;
}

/** Whoever has waited this long in vain hears of it, and isn't made to wait as long again. */
const PATIENCE_MS = 5_000;

/**
 * Sends a change once more at once when it got no answer: mostly only the answer was lost. It must be
 * one that may arrive twice, because it says what is to hold, or under one key.
 */
export async function askTwice<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const began = Date.now();
  try {
    return await send();
  } catch (failure) {
    const isOver = isAnswered(failure) || failure instanceof SenderGoneError;
    if (isOver || Date.now() - began > PATIENCE_MS) throw failure;
    return send();
  }
}

/**
 * A change on the server whose answer is the new content of a query. Changes of one query go one
 * after the other, and a read that a change has overtaken is dropped: it would put the old content
 * back.
 */
export function useReplacement<State, Input = void>(
  queryKey: QueryKey,
  send: (input: Input) => Promise<State>,
  outdated: readonly QueryKey[] = [],
) {
  const cache = useQueryClient();
  return useMutation({
    scope: { id: JSON.stringify(queryKey) },
    mutationFn: (input: Input) => send(input),
    onSuccess: async (state) => {
      await cache.cancelQueries({ queryKey, exact: true });
      cache.setQueryData(queryKey, state);
      refresh(cache, outdated);
    },
    onError: (error) => {
      if (mayBeOutdated(error)) refresh(cache, [queryKey, ...outdated]);
    },
  });
}

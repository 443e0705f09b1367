import type { Schema } from "@quorvel/contract/common";
import { apiGet, apiPatch, apiPost, parseResponse } from "./client";

/* What the data hooks ask the server with: a request whose body and answer are checked. */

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

/**
 * For an id that a screen may not know yet. Until then its query is disabled, so only a forced
 * fetch fails here.
 */
export function known(id: string | undefined, name: string): string {
  if (id) return id;
  throw new Error(`No ${name}`);
}

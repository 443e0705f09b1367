import { NetworkError } from "#/base/errors";
import { apiGet, apiPatch, apiPost } from "./client";
import { signInNumber } from "./exchange";
import { askTwice } from "./unanswered";

/** What the requests of one action have in common. */
export type Line = {
  /** Tries once more when the connection breaks. */
  get: (path: string) => Promise<unknown>;
  /** The key is the item's own, so that the server knows a repeated request. */
  post: (path: string, body: unknown, key?: string) => Promise<unknown>;
  patch: (path: string, body: unknown, key?: string) => Promise<unknown>;
  /** Fails once the line has ended. */
  check: () => void;
  /** The user has just done it and waits for the answer. */
  isLive: boolean;
};

type Kind = {
  isLive?: boolean;
  /** A form's own idempotency key. It goes out beside the item's. */
  tryKey?: string | undefined;
  /** For each request; the usual time limit when absent. */
  timeoutMs?: number;
};

/**
 * Opens a line for the signed-in user. Once they have signed out, an answer that is still under way
 * counts, because the action has arrived. No other request goes out: it would have the next user's
 * token.
 */
export function openLine({ isLive = false, tryKey, timeoutMs }: Kind = {}): Line {
  const sender = signInNumber();
  const check = () => {
    if (signInNumber() !== sender) throw new NetworkError();
  };
  const options = (key?: string) => {
    check();
    return {
      outlivesSignIn: true,
      ...(timeoutMs !== undefined && { timeoutMs }),
      ...(key && { headers: { "Idempotency-Key": key }, idempotencyKey: tryKey }),
    };
  };
  return {
    check,
    isLive,
    get: (path) => askTwice(async () => apiGet(path, options())),
    post: async (path, body, key) => apiPost(path, body, options(key)),
    patch: async (path, body, key) => apiPatch(path, body, options(key)),
  };
}

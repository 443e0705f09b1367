import { NetworkError } from "#/base/errors";
import { apiGet, apiPatch, apiPost } from "./client";
import { signInNumber } from "./exchange";
import { askTwice } from "./unanswered";

/**
 * How the server knows a request that arrives twice: by the item's own key, by the `id` that its
 * payload has, or not at all, because a repeated one is "harmless": it only asks for an upload's
 * address, or for a stop that counts as reached once.
 */
type Repeat = { idempotencyKey: string } | "knownById" | "harmless";

/** What the requests of one action have in common. */
export type Line = {
  /** Tries once more when the connection breaks. */
  get: (path: string) => Promise<unknown>;
  post: (path: string, body: unknown, repeat: Repeat) => Promise<unknown>;
  patch: (path: string, body: unknown, repeat: Repeat) => Promise<unknown>;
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
  const options = (repeat: Repeat) => {
    check();
    return {
      outlivesSignIn: true,
      ...(timeoutMs !== undefined && { timeoutMs }),
      ...(typeof repeat === "object" && {
        headers: { "Idempotency-Key": repeat.idempotencyKey },
        idempotencyKey: tryKey,
      }),
    };
  };
  return {
    check,
    isLive,
    get: (path) => askTwice(async () => apiGet(path, options("harmless"))),
    post: async (path, body, repeat) => apiPost(path, body, options(repeat)),
    patch: async (path, body, repeat) => apiPatch(path, body, options(repeat)),
  };
}

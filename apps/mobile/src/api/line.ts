import { NetworkError } from "../base/errors";
import { apiGet, apiPatch, apiPost } from "./client";
import { signInNumber } from "./exchange";

/** What the runner's requests have in common. */
export type Line = {
  get: (path: string) => Promise<unknown>;
  /** The key is the item's own, so that the server knows a repeated request. */
  post: (path: string, body: unknown, key?: string) => Promise<unknown>;
  patch: (path: string, body: unknown, key?: string) => Promise<unknown>;
  /** Fails once the line has ended. */
  check: () => void;
};

/**
 * An action counts as sent when the backend itself has answered. The line ends with the sign-in that
 * it was opened under: the next user's token must not finish what this one began.
 */
export function openLine(): Line {
  const sender = signInNumber();
  const check = () => {
    if (signInNumber() !== sender) throw new NetworkError();
  };
  const options = (key?: string) => {
    check();
    return key ? { headers: { "Idempotency-Key": key } } : {};
  };
  return {
    check,
    get: async (path) => apiGet(path, options()),
    post: async (path, body, key) => apiPost(path, body, options(key)),
    patch: async (path, body, key) => apiPatch(path, body, options(key)),
  };
}

import { apiGet, apiPatch, apiPost } from "../../api/client";

/** What the runner's requests have in common. */
export type Line = {
  get: (path: string) => Promise<unknown>;
  /** The key is the item's own, so that the server knows a repeated request. */
  post: (path: string, body: unknown, key?: string) => Promise<unknown>;
  patch: (path: string, body: unknown, key?: string) => Promise<unknown>;
};

/**
 * An action counts as sent when the backend itself has answered. The signal ends the line, also for
 * a request that is about to be repeated with the next user's token.
 */
export function openLine(signal?: AbortSignal): Line {
  const options = (key?: string) => ({
    requireJson: true,
    ...(signal && { signal }),
    ...(key && { headers: { "Idempotency-Key": key } }),
  });
  return {
    get: (path) => apiGet(path, options()),
    post: (path, body, key) => apiPost(path, body, options(key)),
    patch: (path, body, key) => apiPatch(path, body, options(key)),
  };
}

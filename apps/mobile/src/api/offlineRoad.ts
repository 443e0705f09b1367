import { NetworkError, OfflineQueuedError } from "./errors";

/**
 * Sends what the user did. Without any answer it is queued instead, and the caller learns that it
 * waits for the network; a refusal stays a failure. `queue` gives the id to report.
 */
export async function sendOrQueue<T>(send: () => Promise<T>, queue: () => string): Promise<T> {
  try {
    return await send();
  } catch (error) {
    if (!(error instanceof NetworkError)) throw error;
    throw new OfflineQueuedError(queue());
  }
}

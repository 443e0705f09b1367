/**
 * Keeps sharing the position in the background. Android demands a lasting notice for it, and other
 * systems need nothing. Never fails.
 */
export type TrackingService = {
  /**
   * `onMove` is called for each new position while the application is in the background, where its
   * timers don't run. The phone stays awake until the promise settles, for some seconds at most.
   * Returns the function that ends it; the notice stays while another task still needs it.
   */
  start(title: string, body: string, channel: string, onMove: () => Promise<void>): () => void;
};

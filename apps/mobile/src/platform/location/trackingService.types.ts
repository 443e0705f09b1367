/**
 * Android's lasting notice that the application uses the position, without which the system stops it
 * in the background. Elsewhere there is none. Nothing here fails.
 */
export type TrackingService = {
  /**
   * `onMove` is called for each new position while no screen of the application is seen: its timers
   * stand still then. The phone stays awake until the promise settles, for some seconds at most.
   * Gives the function that ends it; the notice stays for whoever else still needs it.
   */
  start(title: string, body: string, channel: string, onMove: () => Promise<void>): () => void;
};

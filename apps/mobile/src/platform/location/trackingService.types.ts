/**
 * Android's lasting notice that the application uses the position, without which the system stops it
 * in the background. Elsewhere there is none. Nothing here fails.
 */
export type TrackingService = {
  start(title: string, body: string, channel: string): void;
  stop(): void;
};

import { Listeners } from "./listeners";

/** "new": a task appeared near the performer. "removed": one left the feed. */
export type FeedEvent = "new" | "removed";

const listeners = new Listeners<FeedEvent>("feed-events");

export const feedEvents = {
  emit: (event: FeedEvent): void => listeners.tell(event),
  on: (listener: (event: FeedEvent) => void): (() => void) => listeners.add(listener),
};

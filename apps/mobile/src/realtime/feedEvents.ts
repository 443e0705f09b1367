import { Listeners } from "#/base/listeners";

/** "new": a task appeared near the performer. "removed": one left the feed. */
export type FeedEvent = "new" | "removed";

const listeners = new Listeners<FeedEvent>("feed-events");

export const feedEvents = { emit: listeners.tell, on: listeners.add };

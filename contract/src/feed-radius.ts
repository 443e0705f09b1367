/** The largest search radius of the feed, apart from its schemas: a map needs it before any answer. */
export const TASKS_FEED_MAX_RADIUS_M = 50_000;

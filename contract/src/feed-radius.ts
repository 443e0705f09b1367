/** The feed's largest search radius. In its own file, so that a map needn't load the schemas. */
export const TASKS_FEED_MAX_RADIUS_M = 50_000;

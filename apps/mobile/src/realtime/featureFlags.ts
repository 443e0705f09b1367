/** Switches that are fixed when the application is built. */
export const FEATURE_FLAGS: { liveUserEvents: boolean } = { liveUserEvents: true };

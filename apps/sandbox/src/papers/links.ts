const LINK_LIFE_MS = 15 * 60_000;

/** When a link that is sent now expires. */
export const linkEnds = () => new Date(Date.now() + LINK_LIFE_MS).toISOString();

const LINK_LIFE_MS = 15 * 60_000;

/** When an address that was just given out stops working. */
export const linkEnds = () => new Date(Date.now() + LINK_LIFE_MS).toISOString();

/** A browser lays out all that columns within columns hold at every change, but not across a block. */
export const laidOutApart: object = { display: "block" };

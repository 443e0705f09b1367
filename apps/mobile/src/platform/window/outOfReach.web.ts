/** A browser only covers it: the keyboard would go on through what nobody sees. */
export const outOfReach: object = { visibility: "hidden" };

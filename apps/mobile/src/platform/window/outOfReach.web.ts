/** A browser only covers that screen: the Tab key would still reach its controls. */
export const outOfReach: object = { visibility: "hidden" };

/**
 * For a box that holds one child and stands among many. A phone lays out only what has changed by
 * itself.
 */
export const laidOutApart: object = {};

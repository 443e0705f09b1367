/** At every change a browser lays out nested flex columns anew, but a block stops it. */
export const laidOutApart: object = { display: "block" };

/** Properties with which the space bar holds a button down in a browser. Phones need none. */
export type HoldKey = (hold: { onDown: () => void; onUp: () => void }) => object;

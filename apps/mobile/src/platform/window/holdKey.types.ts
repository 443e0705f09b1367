/** Properties that let a browser's keyboard hold a button down: the space bar. */
export type HoldKey = (hold: { onDown: () => void; onUp: () => void }) => object;

import { type Coords, type DoneCallback, GridLayer } from "leaflet";
import { paintTile } from "./paintTile";

/**
 * A pixel more than Leaflet's tiles have, so that they overlap: browsers show gaps during a zoom.
 * `style.ts` names the same size.
 */
const side = 257;

/** The drawn map below all markers and lines. */
export class Ground extends GridLayer {
  readonly #nightMode: boolean;

  constructor(nightMode: boolean) {
    super({ updateWhenZooming: false, keepBuffer: 1 });
    this.#nightMode = nightMode;
  }

  override createTile(coords: Coords, done: DoneCallback): HTMLElement {
    const tile = document.createElement("canvas");
    const sharpness = Math.min(2, Math.ceil(devicePixelRatio));
    tile.width = side * sharpness;
    tile.height = side * sharpness;
    // Each tile is drawn in a task of its own, so that dragging never waits for all of them.
    setTimeout(() => {
      paintTile(tile, coords, { side, sharpness, nightMode: this.#nightMode });
      done(undefined, tile);
    });
    return tile;
  }
}

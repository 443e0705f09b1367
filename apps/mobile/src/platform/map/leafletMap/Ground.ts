import { type Coords, type DoneCallback, GridLayer } from "leaflet";
import { paintTile } from "./paintTile";

/** Tiles overlap a little: between zooms the browser would leave gaps. See the sheet, too. */
const side = 257;

/** The drawn ground under everything else. */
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
    // One by one, so that a finger on the map never waits for all of them.
    setTimeout(() => {
      paintTile(tile, coords, { side, sharpness, nightMode: this.#nightMode });
      done(undefined, tile);
    });
    return tile;
  }
}

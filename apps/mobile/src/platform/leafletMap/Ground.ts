import { type Coords, GridLayer } from "leaflet";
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

  override createTile(coords: Coords): HTMLElement {
    const tile = document.createElement("canvas");
    // Between zooms a tile is drawn up to 1.4 times its size.
    const sharpness = Math.min(3, Math.ceil(devicePixelRatio * 1.4));
    tile.width = side * sharpness;
    tile.height = side * sharpness;
    paintTile(tile, coords, { side, sharpness, nightMode: this.#nightMode });
    return tile;
  }
}

/*
 * Paints one square tile of the map from the generated town plan and the fixed rivers, avenues and
 * towns. Their coordinates are projected once, when the module loads, onto a world one unit wide.
 * For each tile, `paintTile` works out centre, scale and colours and hands them to the painting
 * functions in a `Tile`. These draw around an origin in the middle of the tile, and the order
 * matters, as later layers cover earlier ones: land, plan, water, main roads, names.
 */
import { type Block, planAround, toPlan, turn } from "./blocks";
import { avenues, rivers, towns } from "./places";
import { metre, project, type WorldPoint } from "./world";

const day = {
  land: "#F0EEE8",
  wood: "#E1EADC",
  house: "#E7E4DC",
  street: "#FFFFFF",
  avenue: "#FFFFFF",
  edge: "#DEDAD1",
  water: "#C9DEE8",
  name: "#7C7A72",
};
const night: typeof day = {
  land: "#242422",
  wood: "#25302A",
  house: "#2B2B28",
  street: "#33332F",
  avenue: "#42423D",
  edge: "#1D1D1B",
  water: "#1E3947",
  name: "#A09F95",
};
export const groundColors = (nightMode: boolean) => (nightMode ? night : day);

const worldPath = (path: [number, number][]) => path.map(([lat, lon]) => project(lat, lon));
const waters = rivers.map(({ width, path }) => ({ width, path: worldPath(path) }));
const mainRoads = avenues.map(({ name, path }) => ({ name, path: worldPath(path) }));
const townNames = towns.map(({ name, lat, lon, radius }) => ({
  name,
  radius,
  at: project(lat, lon),
}));

type Tile = {
  context: CanvasRenderingContext2D;
  /** Half the tile's side in pixels. */
  half: number;
  centre: WorldPoint;
  /** The width of the whole world in pixels. */
  scale: number;
  zoom: number;
  colors: typeof day;
};

/** Draws a square piece of the map; the canvas is as many pixels wide as `side` times `sharpness`. */
export function paintTile(
  canvas: HTMLCanvasElement,
  { x, y, z }: { x: number; y: number; z: number },
  { side, sharpness, nightMode }: { side: number; sharpness: number; nightMode: boolean },
) {
  const context = canvas.getContext("2d");
  if (!context) return;
  const half = side / 2;
  // The world is 256 pixels wide at zoom 0 and doubles with each step: 1024 at zoom 2.
  const scale = 256 * 2 ** z;
  const colors = groundColors(nightMode);
  // Tiles start 256 pixels apart although they are 257 wide, so only the half comes from `side`.
  // The single tile of zoom 0 has its centre at 128.5 / 256, just past the middle of the world.
  const centre = { x: (x * 256 + half) / scale, y: (y * 256 + half) / scale };
  const tile: Tile = { context, half, centre, scale, zoom: z, colors };
  // Scaling comes first, so that everything after it counts in unscaled pixels. With a sharpness
  // of 2 the canvas is 514 wide and the origin lands at 257.
  context.scale(sharpness, sharpness);
  context.translate(half, half);
  context.lineCap = "round";
  context.lineJoin = "round";
  context.fillStyle = colors.land;
  context.fillRect(-half, -half, side, side);
  if (z >= 9) paintPlan(tile);
  for (const { width, path } of waters) {
    strokePath(tile, path, colors.water, Math.max(width * metre * scale, 1.5));
  }
  if (z >= 6) paintMainRoads(tile);
  if (z <= 12) paintTownNames(tile);
}

function paintPlan({ context, half, centre, scale, zoom, colors }: Tile) {
  const middle = toPlan(centre);
  // The plan is turned against the tile, whose corners lie about 1.41 times `half` from the
  // centre; 1.5 covers them at any angle. Blocks shorter than 44 pixels aren't divided further.
  const { streets, woods, houses } = planAround(middle, (half * 1.5) / scale, 44 / scale);
  const fill = (blocks: Block[], color: string, gap: number, corner: number) => {
    context.fillStyle = color;
    context.beginPath();
    for (const { left, top, right, bottom } of blocks) {
      // The gap is taken from both sides: a block 40 pixels wide with a gap of 5 is drawn 30 wide.
      const [width, height] = [(right - left) * scale - 2 * gap, (bottom - top) * scale - 2 * gap];
      const [x, y] = [(left - middle.x) * scale + gap, (top - middle.y) * scale + gap];
      context.roundRect(x, y, width, height, Math.min(width / 4, height / 4, corner));
    }
    context.fill();
  };
  context.save();
  // `toPlan` turned the centre the other way, so this brings the plan back in line with the map.
  // It must be undone before rivers and roads, which aren't turned.
  context.rotate(turn);
  fill(woods, colors.wood, 0, 4);
  if (zoom >= 16) fill(houses, colors.house, 5 * metre * scale, 2);
  context.strokeStyle = colors.street;
  for (const { from, to, width } of streets) {
    context.lineWidth = Math.max(width * metre * scale, zoom < 12 ? 0.6 : 1.2);
    context.beginPath();
    context.moveTo((from.x - middle.x) * scale, (from.y - middle.y) * scale);
    context.lineTo((to.x - middle.x) * scale, (to.y - middle.y) * scale);
    context.stroke();
  }
  context.restore();
}

function paintMainRoads(tile: Tile) {
  const { colors, scale, zoom } = tile;
  // At zoom 13, 26 metres are about 2.5 pixels, so the minimum of 4 applies; at zoom 15 they are
  // about 10.
  const width = Math.max(26 * metre * scale, zoom < 10 ? 1 : zoom < 13 ? 2 : 4);
  // All edges are drawn before any surface, otherwise the edge of one road would cut across
  // another where they meet. The extra 1.5 leaves 0.75 pixels on each side.
  for (const { path } of mainRoads) strokePath(tile, path, colors.edge, width + 1.5);
  for (const { path } of mainRoads) strokePath(tile, path, colors.avenue, width);
  if (zoom < 14) return;
  for (const { name, path } of mainRoads) {
    // The name stands between the second and third points; a path with fewer than three gets none.
    const [from, to] = [path[1], path[2]];
    if (name && from && to) paintName(tile, name, from, to);
  }
}

/** Writes along the way from one point to the other, never upside down. */
function paintName({ context, centre, scale, colors }: Tile, name: string, ...ends: WorldPoint[]) {
  // From west to east the angle stays within a quarter turn of level, which keeps the letters
  // upright. `ends` is an array of its own, so sorting leaves the path untouched.
  const [from, to] = ends.sort((a, b) => a.x - b.x);
  if (!from || !to) return;
  context.save();
  context.translate(
    ((from.x + to.x) / 2 - centre.x) * scale,
    ((from.y + to.y) / 2 - centre.y) * scale,
  );
  context.rotate(Math.atan2(to.y - from.y, to.x - from.x));
  write(context, name, "500 11px", colors);
  context.restore();
}

function paintTownNames({ context, centre, scale, zoom, colors }: Tile) {
  // Each tile writes the names wherever they fall and the canvas cuts them off, so a name across a
  // border is continued by the neighbouring tile.
  for (const { name, radius, at } of townNames) {
    // Larger towns are named earlier: a radius of 3 gives 384 at zoom 7 and is skipped, but 768 at
    // zoom 8 and is written.
    if (radius * 2 ** zoom < 700) continue;
    context.save();
    context.translate((at.x - centre.x) * scale, (at.y - centre.y) * scale);
    write(context, name, "600 13px", colors);
    context.restore();
  }
}

function write(
  context: CanvasRenderingContext2D,
  text: string,
  font: string,
  { name, land }: typeof day,
) {
  context.font = `${font} -apple-system, "Segoe UI", Roboto, "Noto Sans", sans-serif`;
  context.textAlign = "center";
  context.textBaseline = "middle";
  context.strokeStyle = land;
  context.lineWidth = 3;
  // The outline in the land's colour goes first, as it would otherwise cover part of the letters.
  // It keeps them readable over roads and water.
  context.strokeText(text, 0, 0);
  context.fillStyle = name;
  context.fillText(text, 0, 0);
}

/** A smooth line along a path of three points or more. Only what the tile shows is drawn. */
function strokePath(
  { context, half, centre, scale }: Tile,
  path: WorldPoint[],
  color: string,
  width: number,
) {
  const points = path.map(({ x, y }) => ({ x: (x - centre.x) * scale, y: (y - centre.y) * scale }));
  // The full width is added, so a thick line whose middle lies outside the tile still shows its
  // edge.
  const reach = half + width;
  context.strokeStyle = color;
  context.lineWidth = width;
  context.beginPath();
  // Each inner point bends one curve, and curves join halfway between the points, where their
  // directions agree. For A, B, C, D the first runs from A to the middle of B and C, the second
  // from there to D. With two points the loop never runs and nothing is drawn.
  for (let at = 1; at < points.length - 1; at++) {
    const [before, corner, after] = points.slice(at - 1, at + 2);
    if (!before || !corner || !after) continue;
    const from = at === 1 ? before : middleOf(before, corner);
    const to = at === points.length - 2 ? after : middleOf(corner, after);
    const [xs, ys] = [
      [from.x, corner.x, to.x],
      [from.y, corner.y, to.y],
    ];
    // A curve never leaves the triangle of its three points, so when they all lie beyond one side,
    // it can't be seen.
    if (Math.min(...xs) > reach || Math.max(...xs) < -reach) continue;
    if (Math.min(...ys) > reach || Math.max(...ys) < -reach) continue;
    context.moveTo(from.x, from.y);
    context.quadraticCurveTo(corner.x, corner.y, to.x, to.y);
  }
  context.stroke();
}

const middleOf = (one: WorldPoint, other: WorldPoint): WorldPoint => ({
  x: (one.x + other.x) / 2,
  y: (one.y + other.y) / 2,
});

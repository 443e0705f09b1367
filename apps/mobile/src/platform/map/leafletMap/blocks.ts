import { towns } from "./places";
import { metre, project, type WorldPoint } from "./world";

/**
 * A made-up town plan that is the same at every zoom: the world is a block, a street parts a block
 * in two, and so on down to single houses. Nothing is stored; a tile asks for what it shows.
 */
export type Block = { left: number; top: number; right: number; bottom: number; seed: number };
/** The width is in metres. */
type Street = { from: WorldPoint; to: WorldPoint; width: number };

type Plan = { streets: Street[]; woods: Block[]; houses: Block[] };

/** The plan is turned about this point, as streets seldom run due north. */
const pivot = project(56.8587, 35.9176);
export const turn = -0.09;

/** From the map to the plan. */
export function toPlan({ x, y }: WorldPoint): WorldPoint {
  const [east, south] = [x - pivot.x, y - pivot.y];
  return {
    x: east * Math.cos(turn) + south * Math.sin(turn),
    y: south * Math.cos(turn) - east * Math.sin(turn),
  };
}

const world: Block = { left: -1, top: -1, right: 1, bottom: 1, seed: 7 };
const inTowns = towns.map(({ lat, lon, radius }) => ({
  ...toPlan(project(lat, lon)),
  radius: radius * 1000 * metre,
}));

const isTown = (x: number, y: number) =>
  inTowns.some((town) => Math.hypot(town.x - x, town.y - y) < town.radius);

/** A number from 0 to 1 that is always the same for the same seed. */
function chance(seed: number): number {
  let bits = Math.imul(seed ^ (seed >>> 16), 0x45d9f3b);
  bits = Math.imul(bits ^ (bits >>> 16), 0x45d9f3b);
  return ((bits ^ (bits >>> 16)) >>> 0) / 2 ** 32;
}

/** What lies within `reach` of a point of the plan, down to blocks as long as `detail`. */
export function planAround(centre: WorldPoint, reach: number, detail: number): Plan {
  const plan: Plan = { streets: [], woods: [], houses: [] };
  const visit = (block: Block) => {
    const { left, top, right, bottom, seed } = block;
    if (left > centre.x + reach || right < centre.x - reach) return;
    if (top > centre.y + reach || bottom < centre.y - reach) return;
    const [width, height] = [right - left, bottom - top];
    const side = Math.max(width, height);
    const metres = side / metre;
    const town = isTown((left + right) / 2, (top + bottom) / 2);

    if (metres < (town ? 500 : 9000) && chance(seed * 3) < (town ? 0.05 : 0.3)) {
      plan.woods.push(block);
      return;
    }
    if (side < detail || metres < (town ? 30 : 1500)) {
      if (metres < 60) plan.houses.push(block);
      return;
    }
    const share = 0.36 + 0.28 * chance(seed);
    const [one, two] = [Math.imul(seed, 31) + 1, Math.imul(seed, 31) + 2];
    // Blocks this small are a few houses, with no street between them.
    const street = metres > 130 ? Math.min(24, 5 + metres / 160) : 0;
    if (width > height) {
      const x = left + width * share;
      if (street) plan.streets.push({ from: { x, y: top }, to: { x, y: bottom }, width: street });
      visit({ ...block, right: x, seed: one });
      visit({ ...block, left: x, seed: two });
    } else {
      const y = top + height * share;
      if (street) plan.streets.push({ from: { x: left, y }, to: { x: right, y }, width: street });
      visit({ ...block, bottom: y, seed: one });
      visit({ ...block, top: y, seed: two });
    }
  };
  visit(world);
  return plan;
}

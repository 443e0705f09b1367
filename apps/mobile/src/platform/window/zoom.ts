/** How a picture lies in its box: enlarged about the middle, then moved. */
export type Zoom = { scale: number; x: number; y: number };
/** Counted from the box's top left corner. */
export type Point = { x: number; y: number };
export type Box = { width: number; height: number };

export const whole: Zoom = { scale: 1, x: 0, y: 0 };
const largestScale = 5;
const tappedScale = 2.5;

/**
 * Enlarges so that what lay under `from` comes to lie under `to`. The picture never leaves a gap at
 * the box's edges.
 */
export function zoomed(start: Zoom, scale: number, from: Point, to: Point, box: Box): Zoom {
  "worklet";
  const next = Math.min(Math.max(scale, 1), largestScale);
  const along = (length: number, offset: number, held: number, target: number) => {
    const farthest = ((next - 1) * length) / 2;
    const moved = target - length / 2 - ((held - length / 2 - offset) * next) / start.scale;
    return Math.min(Math.max(moved, -farthest), farthest);
  };
  return {
    scale: next,
    x: along(box.width, start.x, from.x, to.x),
    y: along(box.height, start.y, from.y, to.y),
  };
}

/** A double tap enlarges what lies under it; the next one shows the whole again. */
export function doubleTapped(now: Zoom, at: Point, box: Box): Zoom {
  "worklet";
  return now.scale > 1 ? whole : zoomed(whole, tappedScale, at, at, box);
}

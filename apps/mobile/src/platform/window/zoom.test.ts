import { expect, test } from "vitest";
import { doubleTapped, type Point, whole, type Zoom, zoomed } from "./zoom";

const box = { width: 400, height: 800 };
const middle = { x: 200, y: 400 };

/** Which point of the whole picture lies under a place of the box. */
const under = ({ scale, x, y }: Zoom, at: Point) => ({
  x: (at.x - 200 - x) / scale + 200,
  y: (at.y - 400 - y) / scale + 400,
});

test("the point that the fingers touched stays under them", () => {
  const first = zoomed(whole, 2, { x: 150, y: 300 }, { x: 160, y: 350 }, box);
  expect(under(first, { x: 160, y: 350 })).toEqual({ x: 150, y: 300 });
  const taken = under(first, { x: 220, y: 410 });
  const second = zoomed(first, 3, { x: 220, y: 410 }, { x: 240, y: 390 }, box);
  expect(under(second, { x: 240, y: 390 }).x).toBeCloseTo(taken.x);
  expect(under(second, { x: 240, y: 390 }).y).toBeCloseTo(taken.y);
});

test("the picture leaves no gap, and has a largest and a smallest size", () => {
  const enlarged = zoomed(whole, 2, middle, middle, box);
  expect(zoomed(enlarged, 2, middle, { x: 4000, y: -4000 }, box)).toEqual({
    scale: 2,
    x: 200,
    y: -400,
  });
  expect(zoomed(enlarged, 40, middle, middle, box).scale).toBe(5);
  expect(zoomed(enlarged, 0.1, middle, middle, box).scale).toBe(1);
  expect(doubleTapped(doubleTapped(whole, middle, box), middle, box)).toEqual(whole);
});

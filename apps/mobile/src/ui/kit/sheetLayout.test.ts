import { expect, it } from "vitest";
import { dimmedHex, sheetLayout } from "./sheetLayout";

const room = { windowHeight: 800, topInset: 40, bottomInset: 34 };

it.each([
  ["hidden", 0, 0, { marginBottom: 0, maxHeight: 736, paddingBottom: 58 }],
  ["half way", 150, 0.5, { marginBottom: 150, maxHeight: 586, paddingBottom: 37 }],
  ["shown", 300, 1, { marginBottom: 300, maxHeight: 436, paddingBottom: 16 }],
  ["higher than the room", 700, 1, { marginBottom: 700, maxHeight: 160, paddingBottom: 16 }],
])("makes way for a keyboard: %s", (_, height, progress, layout) => {
  expect(sheetLayout(height, progress, room)).toEqual(layout);
});

it.each([
  ["#F7F6F3", "#949492"],
  ["#1E1E1C", "#121211"],
  ["#050505", "#030303"],
])("dims %s to %s", (color, dimmed) => {
  expect(dimmedHex(color)).toBe(dimmed);
});

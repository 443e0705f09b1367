import { describe, expect, test } from "vitest";
import { frameToCrop, mirrorCrop } from "./crop";
import { chooseCrop } from "./framedPhoto";
import { computeFrame, type Frame, passportFrame } from "./frames";

const rounded = ({ x, y, w, h, r }: Frame) =>
  [x, y, w, h, r].map((value) => Math.round(value * 1000) / 1000);

describe("frames [x, y, w, h, r]", () => {
  test.each([
    ["an upright phone", passportFrame(360, 800, 24, 16, 42), [21.6, 95.072, 316.8, 449.856, 16]],
    ["a low phone", passportFrame(360, 560, 24, 16, 42), [77.183, 76, 205.634, 292, 16]],
    ["a long hint", passportFrame(360, 800, 24, 16, 126), [22.254, 76, 315.493, 448, 16]],
    ["a face", computeFrame("face", 360, 800), [57.6, 190.432, 244.8, 323.136, 24]],
    ["a document", computeFrame("documentPortrait", 360, 800), [50.423, 136, 259.155, 368, 16]],
    ["a narrow phone", computeFrame("vehiclePortrait", 300, 800), [24, 141.08, 252, 357.84, 16]],
    ["a selfie", computeFrame("selfie", 800, 360), [205.6, 50.4, 388.8, 259.2, 20]],
  ])("%s", (_, frame, expected) => expect(rounded(frame)).toEqual(expected));

  test.each([
    ["passport", passportFrame(800, 360)],
    ["face", computeFrame("face", 800, 360)],
    ["documentPortrait", computeFrame("documentPortrait", 800, 360)],
    ["vehicleLandscape", computeFrame("vehicleLandscape", 360, 800)],
  ])("%s fits a screen that can't turn", (name, { x, y, w, h }) => {
    const [W, H] = name === "vehicleLandscape" ? [360, 800] : [800, 360];
    expect(Math.min(x, y, W - x - w, H - y - h)).toBeGreaterThan(20);
  });
});

describe("crops [x, y, width, height]", () => {
  const passport = passportFrame(360, 800, 24, 16, 42);
  const selfie = computeFrame("selfie", 800, 360);
  test.each([
    [
      "a 16:9 preview of a 4:3 photo",
      passport,
      360,
      800,
      3000,
      4000,
      16 / 9,
      [708, 475, 1584, 2249],
    ],
    ["a preview of the whole photo", passport, 360, 800, 3000, 4000, null, [708, 475, 1584, 2249]],
    ["nearly the same aspect", selfie, 800, 360, 1920, 1088, 16 / 9, [493, 233, 933, 622]],
    ["a preview taller than the photo", selfie, 800, 360, 1920, 1080, 4 / 3, [610, 307, 700, 467]],
  ])("%s", (_, frame, W, H, width, height, aspect, expected) => {
    const { offset, size } = frameToCrop(frame, W, H, width, height, aspect);
    expect([offset.x, offset.y, size.width, size.height]).toEqual(expected);
  });

  test("the front camera mirrors its preview, not its photo", () => {
    const crop = { offset: { x: 492, y: 10 }, size: { width: 1175, height: 700 } };
    expect(mirrorCrop(crop, 2160).offset).toEqual({ x: 493, y: 10 });
  });

  test("a photo of a phone held sideways keeps the frame, whichever edge was up", () => {
    const framing = { frame: passport, screen: { width: 360, height: 800 }, side: "back" } as const;
    const choose = (turnsWithPhone: boolean, width: number, height: number) =>
      chooseCrop({ uri: "", previewAspect: null, turnsWithPhone }, { width, height }, framing);
    expect(choose(true, 3000, 4000)?.size).toEqual({ width: 1584, height: 2249 });
    const sideways = choose(true, 4000, 3000);
    const upright = choose(true, 3000, 4000);
    expect(sideways?.size.height).toBe(upright?.size.width);
    // The frame is above the middle of the screen, so the part reaches as far below it.
    expect(sideways?.offset.x).toBe(upright?.offset.y);
    expect(sideways?.size.width).toBe(4000 - 2 * (upright?.offset.y ?? 0));
    expect(choose(false, 4000, 3000)?.size).toEqual({ width: 1188, height: 1687 });
  });
});

import type { CameraOverlay } from "#/navigation/params";

/** A rectangle on the screen with rounded corners, in points. */
export type Frame = { x: number; y: number; w: number; h: number; r: number };

/** Sizes of the controls around a frame, and the gaps between them. */
export const layout = {
  closeTop: 12,
  closeRow: 52,
  shutter: 74,
  /** From the shutter to the screen's lower edge, or to its right edge in landscape. */
  shutterEdge: { portrait: 28, landscape: 24 },
  hintGap: { portrait: 20, landscape: 12 },
  hintSide: 24,
};

const { portrait: shutterEdge } = layout.shutterEdge;
/** The height above the lower inset that the shutter needs, with a gap above it. */
export const bottomReserve = shutterEdge + layout.shutter + 12;

const pageRatio = 1.42;
const faceRatio = 1.32;
const landscapeRatio = 1.5;

const centred = (W: number, middle: number, w: number, h: number, r: number): Frame => ({
  x: (W - w) / 2,
  y: middle - h / 2,
  w,
  h,
  r,
});

/** A frame as large as fits between the close button above and the hint and the shutter below. */
export function passportFrame(W: number, H: number, top = 0, bottom = 0, hintHeight = 42): Frame {
  if (W > H) return uprightOnLyingScreen(W, H, pageRatio, 16);
  const highest = Math.max(layout.closeTop, top) + layout.closeRow;
  const lowest = H - (bottom + bottomReserve) - layout.hintGap.portrait - hintHeight;
  const h = Math.min(0.88 * W * pageRatio, Math.max(1, lowest - highest));
  const frame = centred(W, 0.4 * H, h / pageRatio, h, 16);
  return { ...frame, y: Math.max(highest, Math.min(frame.y, lowest - h)) };
}

export function computeFrame(overlay: Exclude<CameraOverlay, "passport">, W: number, H: number) {
  switch (overlay) {
    case "face": {
      if (W > H) return uprightOnLyingScreen(W, H, faceRatio, 24);
      const w = 0.68 * W;
      return centred(W, 0.44 * H, w, faceRatio * w, 24);
    }
    case "documentPortrait":
    case "vehiclePortrait": {
      if (W > H) return uprightOnLyingScreen(W, H, pageRatio, 16);
      const w = Math.min(0.84 * W, (0.46 * H) / pageRatio);
      return centred(W, 0.4 * H, w, pageRatio * w, 16);
    }
    case "selfie":
    case "vehicleLandscape": {
      if (W < H) return lyingOnUprightScreen(W, H);
      const h = 0.72 * H;
      return centred(W, H / 2, landscapeRatio * h, h, 20);
    }
  }
}

// Phones turn the screen to suit the frame. Browsers, tablets and split screens may not, so these
// frames fit the other way round.

const uprightOnLyingScreen = (W: number, H: number, ratio: number, r: number) =>
  centred(W, H / 2, (0.72 * H) / ratio, 0.72 * H, r);

const lyingOnUprightScreen = (W: number, H: number) =>
  centred(W, 0.4 * H, 0.88 * W, (0.88 * W) / landscapeRatio, 20);

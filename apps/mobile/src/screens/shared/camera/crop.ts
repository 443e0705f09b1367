import type { Crop, Size } from "#/platform/camera/imageCrop.types";
import type { Frame } from "./frames";

type Region = { x: number; y: number; w: number; h: number };

/** A photo's size if the phone is held in the same way as the screen W × H. */
export function uprightDims(photoWidth: number, photoHeight: number, W: number, H: number): Size {
  const long = Math.max(photoWidth, photoHeight);
  const short = Math.min(photoWidth, photoHeight);
  return W >= H ? { width: long, height: short } : { width: short, height: long };
}

/** The part of a photo that the preview shows. `aspect`: the preview's longer side to the other. */
export function previewRegion(pw: number, ph: number, aspect: number | null): Region {
  const whole = { x: 0, y: 0, w: pw, h: ph };
  if (aspect === null || !Number.isFinite(aspect) || aspect <= 0) return whole;
  const target = pw >= ph ? aspect : 1 / aspect;
  if (Math.abs(pw / ph - target) < 0.02) return whole;
  if (pw / ph > target) return { ...whole, x: (pw - ph * target) / 2, w: ph * target };
  return { ...whole, y: (ph - pw / target) / 2, h: pw / target };
}

/** The part of a photo that was inside a frame. The preview covers the whole screen W × H. */
export function frameToCrop(
  frame: Frame,
  W: number,
  H: number,
  photoWidth: number,
  photoHeight: number,
  previewAspect: number | null,
): Crop {
  const region = previewRegion(photoWidth, photoHeight, previewAspect);
  const scale = Math.max(W / region.w, H / region.h);
  const x = Math.max(0, (frame.x + (region.w * scale - W) / 2) / scale);
  const y = Math.max(0, (frame.y + (region.h * scale - H) / 2) / scale);
  return {
    offset: { x: Math.round(x + region.x), y: Math.round(y + region.y) },
    size: {
      width: Math.round(Math.min(frame.w / scale, region.w - x)),
      height: Math.round(Math.min(frame.h / scale, region.h - y)),
    },
  };
}

/** Mirrors a part chosen on the front camera's preview: its photo isn't mirrored. */
export const mirrorCrop = ({ offset, size }: Crop, photoWidth: number): Crop => ({
  offset: { ...offset, x: Math.round(photoWidth - offset.x - size.width) },
  size,
});

/**
 * The same part of a photo that was taken with the phone held sideways. It is unknown which edge
 * was up, so the part is widened evenly around the middle: it holds the frame either way.
 */
export function turnCrop({ offset, size }: Crop, upright: Size): Crop {
  const x = Math.min(offset.x, upright.width - offset.x - size.width);
  const y = Math.min(offset.y, upright.height - offset.y - size.height);
  return {
    offset: { x: y, y: x },
    size: { width: upright.height - 2 * y, height: upright.width - 2 * x },
  };
}

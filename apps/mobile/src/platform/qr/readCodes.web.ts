import jsQR from "jsqr";

/** Finds one code at most, while the phones' library can find several. */
export function readCodes(
  picture: ImageBitmap | HTMLVideoElement,
  { width, height }: { width: number; height: number },
): string[] {
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext("2d", { willReadFrequently: true });
  if (!context) return [];
  context.drawImage(picture, 0, 0, width, height);
  const code = jsQR(context.getImageData(0, 0, width, height).data, width, height);
  return code ? [code.data] : [];
}

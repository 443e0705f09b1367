import { withExifOf } from "./exif";
import { fitWithin } from "./fitWithin";
import type { WritePhoto } from "./writePhoto.types";

export const writePhoto: WritePhoto = async (picture, { maxSide, quality, keepExif = false }) => {
  const original = await (await fetch(picture.uri)).blob();
  URL.revokeObjectURL(picture.uri);
  // Fails for what only looks like a picture, and turns photos upright.
  const drawn = await createImageBitmap(original);
  const { width, height } = fitWithin(drawn, maxSide);
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext("2d")?.drawImage(drawn, 0, 0, width, height);
  drawn.close();
  let photo = await canvas.convertToBlob({ type: "image/jpeg", quality });
  if (keepExif) {
    const [from, to] = await Promise.all([bytesOf(original), bytesOf(photo)]);
    photo = new Blob([withExifOf(from, to)], { type: photo.type });
  }
  const uri = URL.createObjectURL(photo);
  return { uri, mimeType: photo.type, width, height, fileSize: photo.size };
};

const bytesOf = async (blob: Blob) => new Uint8Array(await blob.arrayBuffer());

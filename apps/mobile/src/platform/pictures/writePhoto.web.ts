import { files } from "../storage/files";
import { withExifOf } from "./exif";
import { fitWithin } from "./fitWithin";
import type { WritePhoto } from "./writePhoto.types";

export const writePhoto: WritePhoto = async (picture, { maxSide, quality, keepExif = false }) => {
  const original = await files.read(picture.uri);
  URL.revokeObjectURL(picture.uri);
  // Turns photos upright, and fails when the file isn't really a picture.
  const drawn = await createImageBitmap(new Blob([original]));
  const { width, height } = fitWithin(drawn, maxSide);
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext("2d")?.drawImage(drawn, 0, 0, width, height);
  drawn.close();
  let photo = await canvas.convertToBlob({ type: "image/jpeg", quality });
  if (keepExif) {
    const drawnAnew = new Uint8Array(await photo.arrayBuffer());
    photo = new Blob([withExifOf(original, drawnAnew)], { type: photo.type });
  }
  const uri = URL.createObjectURL(photo);
  return { uri, mimeType: photo.type, width, height, fileSize: photo.size };
};

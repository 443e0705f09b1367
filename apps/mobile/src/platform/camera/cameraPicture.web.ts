import { files } from "../storage/files";
import { randomUuid } from "../system/uuid";
import type { Crop } from "./imageCrop.types";

const folder = `${files.documentDir}/camera`;

/** Deletes the last visit's photos, as a phone's system empties the camera's folder. */
const emptied = files.delete(folder).then(() => files.makeDir(folder));

/** Writes a part of a picture as a JPEG of its own and gives its address. */
export async function keepPicture(
  picture: HTMLVideoElement | ImageBitmap,
  { offset: { x, y }, size: { width, height } }: Crop,
): Promise<string> {
  const canvas = new OffscreenCanvas(width, height);
  canvas.getContext("2d")?.drawImage(picture, x, y, width, height, 0, 0, width, height);
  const content = URL.createObjectURL(
    await canvas.convertToBlob({ type: "image/jpeg", quality: 0.9 }),
  );
  const path = `${folder}/${randomUuid()}.jpg`;
  await emptied;
  await files.copy(content, path).finally(() => URL.revokeObjectURL(content));
  return `file://${path}`;
}

import { randomUUID } from "node:crypto";
import type { PhotoMimeType } from "@quorvel/contract";
import type { World } from "./world";

const EXTENSIONS: Record<PhotoMimeType, string> = {
  "image/jpeg": "jpg",
  "image/png": "png",
  "image/webp": "webp",
};

/** An upload address for a new photo in a folder of the object store. */
export const photoSlot = ({ objects }: World, folder: string, mimeType: PhotoMimeType) =>
  objects.presign(`${folder}/${randomUUID()}.${EXTENSIONS[mimeType]}`, mimeType);

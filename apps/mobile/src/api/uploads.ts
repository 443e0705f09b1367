import type { PhotoMimeType } from "@quorvel/contract/shared";
import { TaskPhotoPresignResponseSchema } from "@quorvel/contract/task-photos";
import { keepUploaded } from "../session/mediaCache";
import { isOfflineMedia, readOfflineMedia } from "../session/offlineMedia";
import { type OutboxItem, useOutbox } from "../session/outbox";
import { parseResponse } from "./client";
import { type Line, openLine } from "./line";
import { path } from "./path";
import { uploadPresigned } from "./uploadPresigned";

/** Every presign answer has these. */
const UploadSlotSchema = TaskPhotoPresignResponseSchema.pick({
  uploadUrl: true,
  uploadHeaders: true,
  s3Key: true,
});

/**
 * The keys of files already uploaded, by the copy's address: while a request that names them is
 * refused again and again, the files don't go up again and again.
 */
const keys = new Map<string, string>();

export function forgetUploads(uris: string[]): void {
  for (const uri of uris) keys.delete(uri);
}

type Slot = {
  uploadUrl: string;
  uploadHeaders?: Record<string, string> | undefined;
  s3Key: string;
};

/** Puts a file of the device where the server said, and gives the key by which it is known there. */
async function putFile(uri: string, contentType: string, slot: Slot): Promise<string> {
  const { uploadUrl, uploadHeaders: headers, s3Key } = slot;
  await uploadPresigned({ uploadUrl, headers, contentType, body: await readOfflineMedia(uri) });
  // Only a copy has an address of its own; a recorder writes each note to the same file.
  if (isOfflineMedia(uri)) keys.set(uri, s3Key);
  return s3Key;
}

/** The same for what the user goes on seeing. */
export async function putShownFile(uri: string, contentType: string, slot: Slot): Promise<string> {
  const s3Key = await putFile(uri, contentType, slot);
  await keepUploaded(slot, uri);
  return s3Key;
}

type Upload = {
  uri: string;
  contentType: string;
  presignPath: string;
  presign: object;
  /** The user goes on seeing it. */
  isShown?: boolean;
};

/** Uploads a file of the device and gives the key by which the server knows it. */
export async function uploadFile(line: Line, upload: Upload): Promise<string> {
  const { uri, contentType, presignPath, presign, isShown } = upload;
  const known = keys.get(uri);
  if (known !== undefined) return known;
  const slot = parseResponse(await line.post(presignPath, presign), UploadSlotSchema);
  return isShown ? putShownFile(uri, contentType, slot) : putFile(uri, contentType, slot);
}

function photoType(uri: string): PhotoMimeType {
  const ending = uri.toLowerCase().split(".").at(-1);
  return ending === "png" || ending === "webp" ? `image/${ending}` : "image/jpeg";
}

/** One after the other; the keys stand in the order of the photos. */
export async function uploadPhotos(
  line: Line,
  uris: readonly string[],
  presignPath: string,
  presign: object = { purpose: "completion" },
): Promise<string[]> {
  const uploaded: string[] = [];
  for (const uri of uris) {
    const contentType = photoType(uri);
    const upload = {
      uri,
      contentType,
      presignPath,
      presign: { ...presign, mimeType: contentType },
    };
    uploaded.push(await uploadFile(line, upload));
  }
  return uploaded;
}

/** Photos of the result that were taken without a network. */
export const uploadCompletionPhotos = (
  taskId: string,
  uris: readonly string[],
  line = openLine(),
): Promise<string[]> => uploadPhotos(line, uris, path`/tasks/${taskId}/photos/presign`);

type WithOwnPhotos = "task.route.arrive" | "task.cargo.photos" | "task.incident.photos";

/** The keys of an item's photos. Once known they stay in the item, also over a restart. */
export async function uploadedPhotos(
  { id, payload }: OutboxItem<WithOwnPhotos>,
  upload: (uris: string[]) => Promise<string[]>,
): Promise<string[]> {
  const { photos = [], pendingPhotoUris = [] } = payload;
  if (photos.length > 0 || pendingPhotoUris.length === 0) return photos;
  const uploaded = await upload(pendingPhotoUris);
  useOutbox.getState().patch(id, { payload: { ...payload, photos: uploaded } });
  return uploaded;
}

import type { PhotoMimeType } from "@quorvel/contract/shared";
import { TaskPhotoPresignResponseSchema } from "@quorvel/contract/task-photos";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { parseResponse } from "../request/client";
import { type Line, openLine } from "../request/line";
import { path } from "../request/path";
import { putFile } from "../request/putFile";

/** Every presign answer has these. */
const UploadSlotSchema = TaskPhotoPresignResponseSchema.pick({
  uploadUrl: true,
  uploadHeaders: true,
  s3Key: true,
});

type Upload = {
  uri: string;
  contentType: string;
  presignPath: string;
  presign: object;
  /** See `putFile`. */
  isShown?: boolean;
};

/** Uploads a file that waited on the device, and gives the key by which the server knows it. */
export const uploadFile = (line: Line, upload: Upload): Promise<string> => {
  const { presignPath, presign, ...file } = upload;
  const askForSlot = async () =>
    parseResponse(await line.post(presignPath, presign, "harmless"), UploadSlotSchema);
  return putFile(file, askForSlot, line);
};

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

import type { PhotoMimeType } from "@quorvel/contract/shared";
import { files } from "../platform/storage/files";
import { uploadPresigned } from "./uploadPresigned";

type Photo = { uri: string; mimeType?: string | undefined };
type Slot = {
  uploadUrl: string;
  uploadHeaders?: Record<string, string> | undefined;
  s3Key: string;
};

const typeOf = (mimeType: string | undefined): PhotoMimeType =>
  mimeType === "image/png" || mimeType === "image/webp" ? mimeType : "image/jpeg";

/** Uploads a photo of this device to where `presign` says, and gives its storage key. */
export async function uploadPhoto(
  { uri, mimeType }: Photo,
  presign: (mimeType: PhotoMimeType) => Promise<Slot>,
): Promise<string> {
  const contentType = typeOf(mimeType);
  const { uploadUrl, uploadHeaders: headers, s3Key } = await presign(contentType);
  await uploadPresigned({ uploadUrl, headers, contentType, body: await files.read(uri) });
  return s3Key;
}

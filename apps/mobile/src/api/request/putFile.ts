import type { PhotoMimeType } from "@quorvel/contract/shared";
import { FileTooLargeError } from "#/base/errors";
import { keepUploaded } from "#/session/mediaCache";
import { isOfflineMedia, readOfflineMedia } from "#/session/offlineMedia";
import { openLine } from "./line";
import { uploadPresigned } from "./uploadPresigned";

/** The slowest line on which a large file still arrives, in bytes per millisecond. */
const SLOWEST = 16;

/** Where the server wants a file, and how it will know it. */
export type FileSlot = {
  uploadUrl: string;
  uploadHeaders?: Record<string, string> | undefined;
  /** Replaces the content type of the file, when the server wants another one. */
  contentType?: string;
  s3Key: string;
};

type LocalFile = {
  uri: string;
  contentType: string;
  maxBytes?: number;
  /** The user still sees the file after the upload, so a copy is kept on the phone. */
  isShown?: boolean;
};

/**
 * The keys of files already uploaded, by the copy's address: while a request that names them is
 * refused again and again, the files don't go up again and again.
 */
const keys = new Map<string, string>();

export function forgetUploads(uris: string[]): void {
  for (const uri of uris) keys.delete(uri);
}

/**
 * Brings a file of this device to the marketplace and gives its key there. `askForSlot` is told the
 * size in bytes. If somebody else signs in meanwhile, it fails as if there were no network.
 */
export async function putFile(
  { uri, contentType: ownType, maxBytes = Number.POSITIVE_INFINITY, isShown }: LocalFile,
  askForSlot: (size: number) => Promise<FileSlot>,
  line = openLine(),
): Promise<string> {
  const known = keys.get(uri);
  if (known !== undefined) return known;
  const body = await readOfflineMedia(uri);
  if (body.length > maxBytes) throw new FileTooLargeError();
  line.check();
  const slot = await askForSlot(body.length);
  const { uploadUrl, uploadHeaders: headers, contentType = ownType, s3Key } = slot;
  const timeoutMs = 60_000 + body.length / SLOWEST;
  await uploadPresigned({ uploadUrl, headers, contentType, body, timeoutMs });
  line.check();
  // Only a copy has an address of its own; a recorder writes each note to the same file.
  if (isOfflineMedia(uri)) keys.set(uri, s3Key);
  if (isShown) await keepUploaded(slot, uri);
  return s3Key;
}

/** The server takes photos as one of three types. The system may name another type, or none. */
export const normalizeMime = (type?: string): PhotoMimeType =>
  type === "image/png" || type === "image/webp" ? type : "image/jpeg";

type Photo = { uri: string; mimeType?: string | undefined; isShown?: boolean };

/** `putFile` for a photo. */
export const putPhoto = (
  { mimeType, ...photo }: Photo,
  askForSlot: (mimeType: PhotoMimeType, size: number) => Promise<FileSlot>,
): Promise<string> => {
  const contentType = normalizeMime(mimeType);
  return putFile({ ...photo, contentType }, (size) => askForSlot(contentType, size));
};

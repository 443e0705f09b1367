import { discardFile } from "#/platform/storage/discardFile";
import { files } from "#/platform/storage/files";
import { randomUuid } from "#/platform/system/uuid";

/*
 * The device's own copies of photos and voice notes that have yet to be uploaded: they wait in the
 * outbox, or belong to a form that isn't sent.
 */

const FOLDER = "/offline-media/";
const DIRECTORY = `${files.documentDir}/offline-media`;

/** A file that an unsent action refers to is gone. */
export class MediaUnavailableError extends Error {
  override readonly name = "MediaUnavailableError";

  constructor() {
    super("media-file-unavailable");
  }
}

export const isOfflineMedia = (uri: string): boolean => uri.includes(FOLDER);

/**
 * A copy's address as it is today: an update of the application may move the document directory.
 * Any other address is given back as it is.
 */
export function currentMediaUri(uri: string): string {
  const at = uri.lastIndexOf(FOLDER);
  return at < 0 ? uri : `file://${DIRECTORY}/${uri.slice(at + FOLDER.length)}`;
}

/**
 * Moves a photo or recording out of the phone's temporary folder. Gives the new address, or the old
 * one when the phone had no room for a copy.
 */
export async function persistOfflineMedia(uri: string): Promise<string> {
  const extension = /\.([a-z0-9]{2,5})(?=$|[?#])/i.exec(uri)?.[1]?.toLowerCase() ?? "bin";
  const path = `${DIRECTORY}/${randomUuid()}.${extension}`;
  try {
    await clearing;
    await files.makeDir(DIRECTORY);
    await files.copy(uri, path);
    discardFile(uri);
    return `file://${path}`;
  } catch {
    // On a full phone a part of the copy may be there.
    discardFile(path);
    return uri;
  }
}

/** Deletes a copy; the user's own photos are never touched. */
export async function deleteOfflineMedia(uri: string | undefined): Promise<void> {
  if (!uri || !isOfflineMedia(uri)) return;
  await files.delete(currentMediaUri(uri)).catch(() => {});
}

/** The running deletion of old copies. A new copy waits for it, or it could be deleted as well. */
let clearing: Promise<void> | undefined;

/** Deletes all copies but those named. */
export function keepOnlyOfflineMedia(uris: readonly string[]): void {
  const kept = new Set(uris.map(currentMediaUri));
  clearing = files
    .list(DIRECTORY)
    .then(async (copies) => {
      const unneeded = copies.filter(({ path }) => !kept.has(`file://${path}`));
      await Promise.all(unneeded.map(({ path }) => files.delete(path)));
    })
    // There is no directory before the first photo.
    .catch(() => {});
}

export async function readOfflineMedia(uri: string): Promise<Uint8Array<ArrayBuffer>> {
  const bytes = await files.read(currentMediaUri(uri)).catch(() => null);
  if (!bytes?.length) throw new MediaUnavailableError();
  return bytes;
}

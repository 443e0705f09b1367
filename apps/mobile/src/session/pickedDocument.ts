import { FileTooLargeError } from "#/base/errors";
import { discardFile } from "#/platform/storage/discardFile";
import type { DocumentKind } from "#/platform/storage/documentPicker.types";
import { files } from "#/platform/storage/files";

/** Files stay here until they are uploaded, or their screen, their session or the process ends. */
const FOLDER = `${files.cacheDir}/picked`;

export const discardPickedDocuments = (): void => discardFile(FOLDER);

/** Takes a file over, such as a photo of a paper, and gives its new address. */
export async function keepPicked(source: string, name: string): Promise<string> {
  const path = `${FOLDER}/${name}`;
  await files.makeDir(FOLDER);
  await files.move(source, path);
  return `file://${path}`;
}

export type PickedDocument = {
  /** Address of the application's own copy, "file://…". `discardFile` deletes it after its use. */
  uri: string;
  /** As the user knows it; empty when the system doesn't tell. */
  name: string;
  mimeType: string;
};

type Wish = {
  kind: DocumentKind;
  /** Begins the copy's name. */
  copyName: string;
  maxBytes: number;
};

/**
 * Lets the user pick a document. Null when they changed their mind; a `FileTooLargeError` when it
 * is larger than wanted.
 */
export async function pickDocument({ kind, copyName, maxBytes }: Wish) {
  // Few people ever pick one.
  const { openDocumentPicker } = await import("#/platform/storage/documentPicker");
  const picked = await openDocumentPicker(kind);
  if (!picked) return null;
  const { uri: source, name = "", mimeType = "application/octet-stream", size = 0 } = picked;
  try {
    if (size > maxBytes) throw new FileTooLargeError();
    const ownName = `${copyName}-${Date.now()}.${endingOf(name, mimeType)}`;
    const uri = await keepPicked(source, ownName);
    return { uri, name, mimeType } satisfies PickedDocument;
  } catch (failure) {
    discardFile(source);
    throw failure;
  }
}

const endings: Partial<Record<string, string>> = {
  "application/pdf": "pdf",
  "image/png": "png",
  "image/jpeg": "jpg",
};

const endingOf = (name: string, mimeType: string): string =>
  endings[mimeType] ?? /\.([a-z0-9]{2,5})$/i.exec(name)?.[1]?.toLowerCase() ?? "bin";

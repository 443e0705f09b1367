import { FileTooLargeError } from "../base/errors";
import { discardFile } from "../platform/storage/discardFile";
import type { DocumentKind } from "../platform/storage/documentPicker";
import { files } from "../platform/storage/files";

/** What was picked stays until it is uploaded, its screen is left or its person goes. */
const FOLDER = `${files.cacheDir}/picked`;

export const discardPickedDocuments = (): void => discardFile(FOLDER);

export type PickedDocument = {
  /** Of a copy of this device's own, "file://…": `discardFile` it when it isn't needed any more. */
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
 * Lets the user pick a document. Null when they changed their mind; a `FileTooLargeError` when it is
 * larger than wanted.
 */
export async function pickDocument({ kind, copyName, maxBytes }: Wish) {
  // Few people ever pick one.
  const { openDocumentPicker } = await import("../platform/storage/documentPicker");
  const picked = await openDocumentPicker(kind);
  if (!picked) return null;
  const { uri: source, name = "", mimeType = "application/octet-stream", size = 0 } = picked;
  try {
    if (size > maxBytes) throw new FileTooLargeError();
    const path = `${FOLDER}/${copyName}-${Date.now()}.${endingOf(name, mimeType)}`;
    await files.makeDir(FOLDER);
    await files.move(source, path);
    return { uri: `file://${path}`, name, mimeType } satisfies PickedDocument;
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

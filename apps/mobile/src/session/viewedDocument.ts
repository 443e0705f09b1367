import { discardFile } from "#/platform/storage/discardFile";
import { files } from "#/platform/storage/files";
import { randomUuid } from "#/platform/system/uuid";

/**
 * Papers that are downloaded to be looked at once. Another application may still read a paper after
 * its viewer has closed. So it is deleted only when the next one is opened, or with the session.
 */
const FOLDER = `${files.cacheDir}/viewed`;
const TIMEOUT_MS = 20_000;

/** Paths of what a viewer has open. */
const open = new Set<string>();

export const discardViewedDocuments = (): void => discardFile(FOLDER);

/** Gives the downloaded paper's address. The file stays at least until its viewer has `left`. */
export async function downloadDocument(url: string, left: AbortSignal): Promise<string> {
  const path = `${FOLDER}/business-document-${randomUuid()}.pdf`;
  open.add(path);
  left.addEventListener("abort", () => open.delete(path), { once: true });
  try {
    await files.makeDir(FOLDER);
    await discardClosed();
    const { status } = await files.download(url, path, TIMEOUT_MS);
    if (status !== 200) throw new Error(`Answered ${status}`);
    if (left.aborted) throw new Error("Left meanwhile");
    return `file://${path}`;
  } catch (failure) {
    open.delete(path);
    discardFile(path);
    throw failure;
  }
}

async function discardClosed(): Promise<void> {
  for (const { path } of await files.list(FOLDER)) if (!open.has(path)) discardFile(path);
}

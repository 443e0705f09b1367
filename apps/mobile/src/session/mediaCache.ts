import { files } from "#/platform/storage/files";

/* Photos, voice notes and documents of the tasks, kept as files to be shown without a network. */

const DIRECTORY = `${files.documentDir}/media-cache`;
const EARLIER_DIRECTORY = `${files.documentDir}/photo-cache`;
const DOWNLOAD_TIMEOUT_MS = 20_000;
const KEPT_MS = 7 * 24 * 60 * 60_000;

/** Files known to exist, so that a list can draw its pictures without asking the disk. */
const found = new Set<string>();
const downloads = new Map<string, Promise<string | null>>();
/** The copies of what the user has uploaded, by the server's key. */
const uploaded = new Map<string, string>();
/** Counts the wipes: a download that began before one leaves nothing behind. */
let wipes = 0;

const addressOf = (path: string) => `file://${path}`;

/** The host and the query are left out: the same object comes under ever new signed addresses. */
function localPath(url: string): string | null {
  const object = /^https?:\/\/[^/]*(\/[^?]*)/i.exec(url)?.[1];
  if (!object) return null;
  const extension = /\.([a-z0-9]{2,5})$/i.exec(object)?.[1]?.toLowerCase() ?? "jpg";
  return `${DIRECTORY}/${fnv1a(object)}-${object.length}.${extension}`;
}

function fnv1a(text: string): string {
  let hash = 2166136261;
  for (let at = 0; at < text.length; at += 1) {
    hash = Math.imul(hash ^ text.charCodeAt(at), 16777619);
  }
  return (hash >>> 0).toString(16).padStart(8, "0");
}

/** Without asking the disk: the file's address, null if it is never kept, undefined if unknown. */
export function peekCachedMedia(url: string): string | null | undefined {
  const path = localPath(url);
  if (path === null) return null;
  return found.has(path) ? addressOf(path) : undefined;
}

export async function getCachedMediaUri(url: string): Promise<string | null> {
  const path = localPath(url);
  if (path === null) return null;
  if (!found.has(path)) {
    if (!(await files.exists(path).catch(() => false))) return null;
    found.add(path);
  }
  return addressOf(path);
}

/** Downloads the file when it isn't there yet. Null when that fails. */
export async function ensureCachedMedia(url: string): Promise<string | null> {
  const since = wipes;
  const path = localPath(url);
  if (path === null) return null;
  const known = await getCachedMediaUri(url);
  if (known) return known;
  const running = downloads.get(path);
  if (running) return running;
  const download = fetchFile(url, path, since).finally(() => {
    if (downloads.get(path) === download) downloads.delete(path);
  });
  downloads.set(path, download);
  return download;
}

/** Replaces a copy that can't be read by a new download. If that fails, the copy stays. */
export async function renewCachedMedia(url: string): Promise<string | null> {
  const path = localPath(url);
  return path && fetchFile(url, path, wipes);
}

/** Downloads the files one after the other. Stops at a wipe: their user has signed out. */
export async function keepMedia(urls: readonly string[]): Promise<void> {
  const since = wipes;
  for (const url of urls) {
    if (since === wipes) await ensureCachedMedia(url);
  }
}

/**
 * Keeps a copy of a file that the user has just uploaded, so that they needn't wait for a download
 * of their own photo.
 */
export async function keepUploaded(
  { uploadUrl, s3Key }: { uploadUrl: string; s3Key: string },
  uri: string,
): Promise<void> {
  const path = localPath(uploadUrl);
  const copy = path && (await keepFile(path, wipes, (partial) => files.copy(uri, partial)));
  if (copy) uploaded.set(s3Key, copy);
}

/** Where the user's own photo or note can be found before the server has told its address. */
export const uploadedCopy = (s3Key: string): string | null => uploaded.get(s3Key) ?? null;

const fetchFile = (url: string, path: string, since: number): Promise<string | null> =>
  keepFile(path, since, async (partial) => {
    const { status, type } = await files.download(url, partial, DOWNLOAD_TIMEOUT_MS);
    // A page is never the wanted file: it comes from a network that wants a sign-in.
    const isPage = /^text\/html/i.test(type);
    if (status < 200 || status > 299 || isPage) throw new Error(`Answered ${status} ${type}`);
  });

async function keepFile(
  path: string,
  since: number,
  write: (partial: string) => Promise<void>,
): Promise<string | null> {
  const partial = `${path}.part`;
  try {
    await files.makeDir(DIRECTORY);
    await write(partial);
    if (since !== wipes) throw new Error("Wiped meanwhile");
    await files.move(partial, path);
    found.add(path);
    return addressOf(path);
  } catch {
    await files.delete(partial).catch(() => {});
    return null;
  }
}

export async function sweepMediaCache(): Promise<void> {
  await files.delete(EARLIER_DIRECTORY).catch(() => {});
  try {
    if (!(await files.exists(DIRECTORY))) return;
    const oldest = Date.now() - KEPT_MS;
    for (const { path, modifiedAt } of await files.list(DIRECTORY)) {
      if (!modifiedAt || !Number.isFinite(modifiedAt) || modifiedAt >= oldest) continue;
      found.delete(path);
      await files.delete(path).catch(() => {});
    }
  } catch {
    // The next start sweeps again.
  }
}

export async function clearMediaCache(): Promise<void> {
  wipes += 1;
  found.clear();
  downloads.clear();
  uploaded.clear();
  await files.delete(DIRECTORY).catch(() => {});
}

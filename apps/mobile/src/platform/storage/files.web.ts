import { reachable } from "../web/playedHosts.web";
import { openFileStore, type StoredFile } from "./fileStore";
import type { Download, Files } from "./files.types";

const documentDir = "/documents";
const cacheDir = "/caches";
const isRoot = (path: string) => path === documentDir || path === cacheDir;
const store = openFileStore();

/** Addresses that the browser can show, by path, for as long as the file stays as it is. */
const shown = new Map<string, string>();

/** How long a picture or a player may still load from an address after its file has changed. */
const loadingMs = 60_000;

const isStored = (uri: string) => uri.startsWith("/") || uri.startsWith("file://");
const pathOf = (uri: string) => uri.replace(/^file:\/\//, "").replace(/\/$/, "");
const parentOf = (path: string) => path.slice(0, path.lastIndexOf("/"));

async function isDirectory(path: string): Promise<boolean> {
  return isRoot(path) || (await store.get(path)) === "directory";
}

async function load(uri: string): Promise<StoredFile> {
  const entry = await store.get(pathOf(uri));
  if (!entry || entry === "directory") throw new Error(`No such file: ${uri}`);
  return entry;
}

async function save(uri: string, bytes: StoredFile["bytes"], type: string): Promise<void> {
  const path = pathOf(uri);
  if (!(await isDirectory(parentOf(path)))) throw new Error(`No such directory: ${parentOf(path)}`);
  forgetShown(path);
  await store.set(path, { bytes, type, modifiedAt: Date.now() });
}

function forgetShown(path: string): void {
  const url = shown.get(path);
  if (url) setTimeout(() => URL.revokeObjectURL(url), loadingMs);
  shown.delete(path);
}

async function fetchInto(url: string, to: string, signal?: AbortSignal): Promise<Download> {
  const answer = await fetch(url, { credentials: "omit", ...(signal && { signal }) });
  const bytes = new Uint8Array(await answer.arrayBuffer());
  const type = answer.headers.get("Content-Type") ?? "";
  await save(to, bytes, type);
  return { status: answer.status, type };
}

async function copy(from: string, to: string): Promise<void> {
  if (isStored(from)) {
    const { bytes, type } = await load(from);
    await save(to, bytes, type);
  } else {
    await fetchInto(from, to);
  }
}

async function remove(uri: string): Promise<void> {
  const path = pathOf(uri);
  for (const each of [...(await store.below(path)), path]) {
    forgetShown(each);
    await store.delete(each);
  }
}

export const files: Files = {
  documentDir,
  cacheDir,
  exists: async (uri) => isRoot(pathOf(uri)) || (await store.get(pathOf(uri))) !== undefined,

  async makeDir(uri) {
    const path = pathOf(uri);
    if (path === "" || isRoot(path)) return;
    await files.makeDir(parentOf(path));
    if ((await store.get(path)) === undefined) await store.set(path, "directory");
  },

  async list(uri) {
    const path = pathOf(uri);
    if (!(await isDirectory(path))) throw new Error(`No such directory: ${uri}`);
    const children = (await store.below(path)).filter((child) => parentOf(child) === path);
    return Promise.all(
      children.map(async (child) => {
        const entry = await store.get(child);
        return { path: child, modifiedAt: entry === "directory" ? undefined : entry?.modifiedAt };
      }),
    );
  },

  delete: remove,
  copy,

  async move(from, to) {
    await copy(from, to);
    await remove(from);
  },

  download: (url, path, timeoutMs) =>
    fetchInto(reachable(url), path, AbortSignal.timeout(timeoutMs)),

  async read(uri) {
    if (isStored(uri)) return (await load(uri)).bytes;
    return new Uint8Array(await (await fetch(uri)).arrayBuffer());
  },

  async displayUri(uri) {
    if (!isStored(uri)) return reachable(uri);
    const { bytes, type } = await load(uri);
    const path = pathOf(uri);
    const url = shown.get(path) ?? URL.createObjectURL(new Blob([bytes], { type }));
    shown.set(path, url);
    return url;
  },
};

import { File } from "expo-file-system";
import * as FileSystem from "expo-file-system/legacy";
import type { Files } from "./files.types";

const address = (path: string) => (path.startsWith("/") ? `file://${path}` : path);

const pathOf = (folder: string | null) =>
  (folder ?? "").replace(/^file:\/\//, "").replace(/\/$/, "");

export const files: Files = {
  documentDir: pathOf(FileSystem.documentDirectory),
  cacheDir: pathOf(FileSystem.cacheDirectory),
  exists: async (path) => (await FileSystem.getInfoAsync(address(path))).exists,
  makeDir: (path) => FileSystem.makeDirectoryAsync(address(path), { intermediates: true }),

  async list(path) {
    const names = await FileSystem.readDirectoryAsync(address(path));
    return Promise.all(
      names.map(async (name) => {
        const child = `${path.replace(/\/$/, "")}/${name}`;
        const info = await FileSystem.getInfoAsync(address(child));
        return {
          path: child,
          modifiedAt: info.exists ? info.modificationTime * 1000 : undefined,
        };
      }),
    );
  },

  delete: (path) => FileSystem.deleteAsync(address(path), { idempotent: true }),
  copy: (from, to) => FileSystem.copyAsync({ from: address(from), to: address(to) }),
  move: (from, to) => FileSystem.moveAsync({ from: address(from), to: address(to) }),

  async download(url, path, timeoutMs) {
    const task = FileSystem.createDownloadResumable(url, address(path), {
      // A background session would wait for a dead server for days.
      sessionType: FileSystem.FileSystemSessionType.FOREGROUND,
    });
    const timer = setTimeout(() => void task.cancelAsync().catch(() => {}), timeoutMs);
    try {
      const answer = await task.downloadAsync();
      if (!answer) throw new Error(`No answer within ${timeoutMs} ms`);
      const { status, headers } = answer;
      const [, type = ""] =
        Object.entries(headers).find(([name]) => name.toLowerCase() === "content-type") ?? [];
      return { status, type };
    } finally {
      clearTimeout(timer);
    }
  },

  read: async (path) => new Uint8Array(await new File(address(path)).arrayBuffer()),
  displayUri: async (uri) => uri,
};

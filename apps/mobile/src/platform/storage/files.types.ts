export type FileEntry = {
  path: string;
  /** Milliseconds since the epoch; unknown for some files. */
  modifiedAt: number | undefined;
};

/** `type` is the answer's content type, or empty. */
export type Download = { status: number; type: string };

/**
 * Files that stay on the device. A path is absolute; its address for screens is "file://" and the
 * path, and every call takes either. A call fails when its source or a new file's directory is
 * missing; an existing target is replaced.
 */
export type Files = {
  documentDir: string;
  /** A phone may delete these files when it runs out of room. */
  cacheDir: string;
  exists(path: string): Promise<boolean>;
  /** Also makes the directories above; an existing one is left as it is. */
  makeDir(path: string): Promise<void>;
  list(path: string): Promise<FileEntry[]>;
  /** A directory goes with its content; a missing path is no failure. */
  delete(path: string): Promise<void>;
  /** The source may also be what a picker gave: "content:", "blob:" or "data:". */
  copy(from: string, to: string): Promise<void>;
  move(from: string, to: string): Promise<void>;
  /** A plain GET without the application's headers. Fails without answer. */
  download(url: string, path: string, timeoutMs: number): Promise<Download>;
  /** Also reads what a picker or the recorder gave. */
  read(path: string): Promise<Uint8Array<ArrayBuffer>>;
  /** The address under which a picture, a player or a page can show the file. */
  displayUri(uri: string): Promise<string>;
};

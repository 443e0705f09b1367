export type PlayerProgress = {
  positionMs: number;
  /** 0 until it is known. */
  durationMs: number;
  ended: boolean;
};

/** One player for the whole application. Any call may fail. */
export type Player = {
  /**
   * Plays a stored file, a recording or a remote address, and ends what played before. Resolves
   * once the sound begins, and fails when a stop or another start came first.
   */
  start(uri: string): Promise<void>;
  pause(): Promise<void>;
  resume(): Promise<void>;
  stop(): Promise<void>;
  seek(positionMs: number): Promise<void>;
  onProgress(listener: (progress: PlayerProgress) => void): () => void;
};

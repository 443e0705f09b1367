export type PlayerProgress = {
  positionMs: number;
  /** 0 until it is known. */
  durationMs: number;
  ended: boolean;
};

/** One player for the whole application. Any call may fail. */
export type Player = {
  /** A "file://" address or a remote one; what played before ends. */
  start(uri: string): Promise<void>;
  pause(): Promise<void>;
  resume(): Promise<void>;
  stop(): Promise<void>;
  seek(positionMs: number): Promise<void>;
  onProgress(listener: (progress: PlayerProgress) => void): () => void;
};

/** Records voice notes: AAC in MPEG-4, one channel, 22,050 Hz, 32,000 bit/s. Any call may fail. */
export type Recorder = {
  /** Each recording has a file of its own. Ask for the microphone permission before. */
  start(): Promise<void>;
  /** Tells the recorded length in milliseconds while it grows. Gives the function that ends it. */
  onProgress(listener: (positionMs: number) => void): () => void;
  /** Gives the file's address. */
  stop(): Promise<string>;
};

/** Asks where the user may still answer; false when refused, or when it could not be asked. */
export type EnsureRecordAudioPermission = () => Promise<boolean>;

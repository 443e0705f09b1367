/** Records voice notes: AAC in MPEG-4, one channel, 22,050 Hz, 32,000 bit/s. Any call may fail. */
export type Recorder = {
  /** Each recording has a file of its own. Ask for the microphone permission before. */
  start(): Promise<void>;
  /** Reports the recorded length in milliseconds. Returns the function that unsubscribes. */
  onProgress(listener: (positionMs: number) => void): () => void;
  /** Gives the file's address. */
  stop(): Promise<string>;
};

/** Asks the user, unless they have answered for good; false when refused or when asking failed. */
export type EnsureRecordAudioPermission = () => Promise<boolean>;

/** Other windows of the same browser, with which this one shares its storage. A phone has none. */
export type OtherWindows = {
  /** Does it unless another window is doing it: then the answer is undefined. */
  runAlone<Result>(task: string, run: () => Promise<Result>): Promise<Result | undefined>;
  /** Tells when another window has changed an entry whose instance this is. */
  onChange(instance: string, listener: () => void): () => void;
};

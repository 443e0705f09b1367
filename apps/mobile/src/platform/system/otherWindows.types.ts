/** Other windows of the same browser, with which this one shares its storage. A phone has none. */
export type OtherWindows = {
  /** Runs the task, unless another window is running it: then the answer is undefined. */
  runAlone<Result>(task: string, run: () => Promise<Result>): Promise<Result | undefined>;
  /** Called when another window has changed an entry of this instance. */
  onChange(instance: string, listener: () => void): () => void;
};

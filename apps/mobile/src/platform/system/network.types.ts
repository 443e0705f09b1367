export type Network = {
  /** Reports the current state first, then every change; nothing while the system doesn't know. */
  onChange(listener: (connected: boolean) => void): () => void;
};

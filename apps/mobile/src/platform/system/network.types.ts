export type Network = {
  /**
   * Tells the current state first, then every change. While the system does not know, nothing is
   * told.
   */
  onChange(listener: (connected: boolean) => void): () => void;
};

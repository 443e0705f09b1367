/** Links that the system hands to the application. */
export type Links = {
  /** The link that launched the application. */
  getInitial(): Promise<string | null>;
  /** Links that are opened while the application runs. */
  onLink(listener: (url: string) => void): () => void;
};

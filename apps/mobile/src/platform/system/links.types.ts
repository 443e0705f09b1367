/** Links that the system hands to the application. */
export type Links = {
  /** The link that launched the application. */
  getInitial(): Promise<string | null>;
  /** Those opened while it runs. */
  onLink(listener: (url: string) => void): () => void;
};

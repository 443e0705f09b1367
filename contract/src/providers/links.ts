/** Node.js has this class; the contract's own types know only the language. */
declare class URL {
  static canParse(text: string): boolean;
  constructor(text: string);
  /** Ends in a colon. */
  readonly protocol: string;
  readonly hostname: string;
}

/** The parts of an address, in lower case; null for text that is none. */
export const readLink = (text: string) => (URL.canParse(text) ? new URL(text) : null);

/** Declared here because the contract is compiled without the types of Node.js and of browsers. */
declare class URL {
  static canParse(text: string): boolean;
  constructor(text: string);
  /** Ends in a colon. */
  readonly protocol: string;
  readonly hostname: string;
}

/** The parts of an address, in lower case; null for text that is no address. */
export const readLink = (text: string) => (URL.canParse(text) ? new URL(text) : null);

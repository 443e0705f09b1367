/** Why the application asks, for a user who has refused before. */
export type LocationRationale = {
  title: string;
  message: string;
  accept: string;
  decline: string;
};

/** Nothing here fails: a question that could not be asked counts as refused. */
export type LocationPermission = {
  /** Never asks the user. */
  isGranted(): Promise<boolean>;
  /**
   * Asks, unless the user has answered for good. Gives "granted", "denied" or another word of the
   * system.
   */
  request(): Promise<string>;
  /** Asks for a map that shows the user's position; false when refused. */
  requestForMap(rationale: LocationRationale): Promise<boolean>;
};

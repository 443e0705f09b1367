/** Why the application asks, for a user who has refused before. */
export type LocationRationale = {
  title: string;
  message: string;
  accept: string;
  decline: string;
};

/** Nothing here fails: a question that could not be asked counts as refused. */
export type LocationPermission = {
  /** Learns it without asking. */
  isGranted(): Promise<boolean>;
  /** Asks where the user may still answer: "granted", "denied" or another word of the system. */
  request(): Promise<string>;
  /** Asks for a map that shows the user's position; false when refused. */
  requestForMap(rationale: LocationRationale): Promise<boolean>;
};

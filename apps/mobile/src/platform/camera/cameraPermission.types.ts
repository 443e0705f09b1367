export type CameraPermission = {
  /** Asks where the user may still answer; true when granted. */
  request(): Promise<boolean>;
};

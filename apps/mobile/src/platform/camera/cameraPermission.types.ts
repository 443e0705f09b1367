export type CameraPermission = {
  /** Whether it is granted by now, without asking anybody. */
  isGranted(): Promise<boolean>;
  /** Asks where the user may still answer; true when granted. */
  request(): Promise<boolean>;
};

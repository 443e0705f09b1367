/** Whether the camera may be used by now, without asking anybody. */
export type IsCameraAllowed = () => Promise<boolean>;
/** Asks where the user may still answer; true when allowed. */
export type EnsureCameraPermission = () => Promise<boolean>;

/** Whether the user has allowed the camera. Never asks. */
export type IsCameraAllowed = () => Promise<boolean>;
/** Asks the user, unless they have already answered for good; true when the camera is allowed. */
export type EnsureCameraPermission = () => Promise<boolean>;

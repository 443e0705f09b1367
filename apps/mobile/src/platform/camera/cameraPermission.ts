import type { EnsureCameraPermission, IsCameraAllowed } from "./cameraPermission.types";

// The library is large, and most screens that may ask are never asked to.
const camera = async () => (await import("expo-camera")).Camera;

export const isCameraAllowed: IsCameraAllowed = async () =>
  (await (await camera()).getCameraPermissionsAsync()).granted;

export const ensureCameraPermission: EnsureCameraPermission = async () =>
  (await (await camera()).requestCameraPermissionsAsync()).granted;

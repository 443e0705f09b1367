import type { EnsureCameraPermission, IsCameraAllowed } from "./cameraPermission.types";

// Loaded on first use: the library is large, and most visits never open the camera.
const camera = async () => (await import("expo-camera")).Camera;

export const isCameraAllowed: IsCameraAllowed = async () =>
  (await (await camera()).getCameraPermissionsAsync()).granted;

export const ensureCameraPermission: EnsureCameraPermission = async () =>
  (await (await camera()).requestCameraPermissionsAsync()).granted;

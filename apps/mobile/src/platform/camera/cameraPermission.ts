import type { CameraPermission } from "./cameraPermission.types";

// The library is large, and most screens that may ask are never asked to.
const camera = async () => (await import("expo-camera")).Camera;

export const cameraPermission: CameraPermission = {
  isGranted: async () => (await (await camera()).getCameraPermissionsAsync()).granted,
  request: async () => (await (await camera()).requestCameraPermissionsAsync()).granted,
};

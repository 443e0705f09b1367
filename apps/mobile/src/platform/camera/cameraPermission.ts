import type { CameraPermission } from "./cameraPermission.types";

export const cameraPermission: CameraPermission = {
  // The library is large, and most screens that may ask are never asked to.
  async request() {
    const { Camera } = await import("expo-camera");
    return (await Camera.requestCameraPermissionsAsync()).granted;
  },
};

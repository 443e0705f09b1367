import { create } from "zustand";
import type { CameraOverlay } from "#/navigation/params";
import type { CameraSide } from "#/platform/camera/camera.types";

export type CameraCaptureRequest = {
  facing: CameraSide;
  overlay: CameraOverlay;
  /** Stands under the frame in place of the overlay's own words. */
  hint?: string;
  /** Gets the photo, "file://…", once the camera is closing; never called when there is none. */
  onCapture: (uri: string) => void;
};

type CameraCaptureStore = {
  request: CameraCaptureRequest | null;
  setRequest: (request: CameraCaptureRequest) => void;
  clear: () => void;
};

/** What the next screen "CameraCapture" is opened for: set it, then navigate there. */
export const useCameraCaptureStore = create<CameraCaptureStore>()((set) => ({
  request: null,
  setRequest: (request) => set({ request }),
  clear: () => set({ request: null }),
}));

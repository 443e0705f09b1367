import { create } from "zustand";
import type { CameraOverlay } from "#/navigation/params";
import type { CameraSide } from "#/platform/camera/camera.types";

export type CameraCaptureRequest = {
  facing: CameraSide;
  overlay: CameraOverlay;
  /** Shown under the frame instead of the overlay's own text. */
  hint?: string;
  /** Gets the photo ("file://…") while the camera is closing. Not called if none was taken. */
  onCapture: (uri: string) => void;
};

type CameraCaptureStore = {
  request: CameraCaptureRequest | null;
  setRequest: (request: CameraCaptureRequest) => void;
  clear: () => void;
};

/** The request for the next photo: set it, then navigate to "CameraCapture". */
export const useCameraCaptureStore = create<CameraCaptureStore>()((set) => ({
  request: null,
  setRequest: (request) => set({ request }),
  clear: () => set({ request: null }),
}));

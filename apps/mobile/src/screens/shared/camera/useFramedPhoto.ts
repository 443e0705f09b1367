import type { WorkingParams } from "../../../navigation/params";
import { useStack } from "../../../navigation/useStack";
import { type CameraCaptureRequest, useCameraCaptureStore } from "./captureStore";

/** The person alone, without a document. */
export const portrait = { facing: "front", overlay: "face" } as const;

/**
 * Opens the camera with a frame to aim by. What stood in the frame comes to `onCapture`, as a JPEG;
 * nothing comes when the user closes the camera.
 */
export function useFramedPhoto() {
  const navigation = useStack<WorkingParams>();
  return (request: CameraCaptureRequest): void => {
    useCameraCaptureStore.getState().setRequest(request);
    const { overlay, facing } = request;
    navigation.navigate("CameraCapture", { overlay, facing });
  };
}

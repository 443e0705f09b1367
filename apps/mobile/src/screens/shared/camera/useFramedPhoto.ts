import { useMutation } from "@tanstack/react-query";
import type { CommonParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { type CameraCaptureRequest, useCameraCaptureStore } from "./captureStore";

/** A photo of the face alone, without a document. */
export const portrait = { facing: "front", overlay: "face" } as const;

/**
 * Takes a photo with a frame to aim by. `bring` gets the part inside the frame, a JPEG on this
 * device, and saves or uploads it: `isBusy` until that is done. It isn't called if the user closes
 * the camera.
 */
export function useFramedPhoto(
  shot: Omit<CameraCaptureRequest, "onCapture">,
  bring: (uri: string) => Promise<void>,
) {
  const navigation = useStack<CommonParams>();
  const { mutate, isPending } = useMutation({ mutationFn: bring });
  const take = (): void => {
    useCameraCaptureStore.getState().setRequest({ ...shot, onCapture: (uri) => mutate(uri) });
    const { overlay, facing } = shot;
    navigation.navigate("CameraCapture", { overlay, facing });
  };
  return { take, isBusy: isPending };
}

import { useMutation } from "@tanstack/react-query";
import type { CommonParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { type CameraCaptureRequest, useCameraCaptureStore } from "./captureStore";

/** The person alone, without a document. */
export const portrait = { facing: "front", overlay: "face" } as const;

/**
 * A photo by the camera with a frame to aim by. `bring` gets what stood in the frame, a JPEG of this
 * device, and takes it where it belongs; until then the photo is busy. Nothing comes when the user
 * closes the camera.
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

/*
 * Shows the phone's camera through expo-camera and lends the parent a `takePhoto` through `ref`.
 * The parent should wait for `onReady` before it calls that.
 */
import { CameraView } from "expo-camera";
import { useImperativeHandle, useRef } from "react";
import { StyleSheet } from "react-native";
import type { CameraPreviewProps } from "./camera.types";

export function CameraPreview({ ref, side, onReady, onError }: CameraPreviewProps) {
  const camera = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    async takePhoto() {
      const photo = await camera.current?.takePictureAsync({ shutterSound: false });
      // Reached when the view is already unmounted: the optional call then gives undefined, and
      // the caller gets a rejection instead of a photo without an address.
      if (!photo) throw new Error("The camera is closed");
      return { uri: photo.uri, previewAspect: null, turnsWithPhone: true };
    },
  }));
  return (
    <CameraView
      ref={camera}
      facing={side}
      flash="off"
      animateShutter={false}
      // Lets iOS turn a photo to how the phone is held, even if the screen's rotation is locked.
      responsiveOrientationWhenOrientationLocked
      onCameraReady={onReady}
      onMountError={({ message }) => onError(message)}
      style={StyleSheet.absoluteFill}
    />
  );
}

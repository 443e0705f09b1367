/*
 * Shows a browser camera in a video element, which `useCameraStream` fills, and takes photos by
 * copying the current frame with `keepPicture`. Only the preview is mirrored, by a style; the
 * copied frame is not.
 */
import { useImperativeHandle, useRef } from "react";
import type { CameraPreviewProps } from "./camera.types";
import { keepPicture } from "./cameraPicture.web";
import { useCameraStream } from "./cameraStream.web";

const large = { width: { ideal: 3840 }, aspectRatio: { ideal: 16 / 9 } };
/**
 * Kept outside the component so that each side is the same object at every render; a new object
 * would make the stream's effect close and reopen the camera.
 */
const wishes = {
  front: { ...large, facingMode: "user" },
  back: { ...large, facingMode: "environment" },
};

// expo-camera runs here too, but takes 640 by 480 pixels and reports a missing camera as ready.
export function CameraPreview({ ref, side, onReady, onError }: CameraPreviewProps) {
  const video = useRef<HTMLVideoElement>(null);
  useCameraStream(video, wishes[side], onError);

  useImperativeHandle(ref, () => ({
    async takePhoto() {
      const picture = video.current;
      // The width is 0 until the stream's first data has arrived.
      if (!picture?.videoWidth) throw new Error("The camera is closed");
      const { videoWidth: width, videoHeight: height } = picture;
      const uri = await keepPicture(picture, { offset: { x: 0, y: 0 }, size: { width, height } });
      // 1920 by 1080 and 1080 by 1920 both give about 1.78.
      const previewAspect = Math.max(width, height) / Math.min(width, height);
      return { uri, previewAspect, turnsWithPhone: false };
    },
  }));

  return (
    <video
      ref={video}
      autoPlay
      playsInline
      muted
      onPlaying={onReady}
      style={{
        position: "absolute",
        width: "100%",
        height: "100%",
        objectFit: "cover",
        transform: side === "front" ? "scaleX(-1)" : undefined,
      }}
    />
  );
}

import { useEffect, useEffectEvent, useImperativeHandle, useRef } from "react";
import type { CameraPreviewProps, CameraSide } from "./camera.types";
import { keepPicture } from "./cameraPicture.web";

const wishes = (side: CameraSide): MediaTrackConstraints => ({
  facingMode: side === "front" ? "user" : "environment",
  width: { ideal: 3840 },
  aspectRatio: { ideal: 16 / 9 },
});

// The phones' library works here too, but it settles for 640 by 480 and calls a missing camera ready.
export function CameraPreview({ ref, side, onReady, onError }: CameraPreviewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const fail = useEffectEvent(onError);

  useEffect(() => {
    let stream: MediaStream | undefined;
    let left = false;
    const close = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    const open = async () => {
      if (stream) return;
      try {
        stream = await devices().getUserMedia({ video: wishes(side) });
        if (left) close();
        else if (video.current) video.current.srcObject = stream;
      } catch (error) {
        if (!left) fail(error instanceof Error ? error.name : String(error));
      }
    };
    void open();
    navigator.mediaDevices?.addEventListener("devicechange", open);
    return () => {
      left = true;
      close();
      navigator.mediaDevices?.removeEventListener("devicechange", open);
    };
  }, [side]);

  useImperativeHandle(ref, () => ({
    async takePhoto() {
      const picture = video.current;
      if (!picture?.videoWidth) throw new Error("The camera is closed");
      const { videoWidth: width, videoHeight: height } = picture;
      const uri = await keepPicture(picture, { offset: { x: 0, y: 0 }, size: { width, height } });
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

/** Browsers hide their cameras from pages that came over an open connection. */
function devices(): MediaDevices {
  if (!navigator.mediaDevices) throw new DOMException("No secure page", "SecurityError");
  return navigator.mediaDevices;
}

import { type RefObject, useEffect, useEffectEvent } from "react";

/**
 * Shows the camera that `wishes` describe in the video, also one that is plugged in later; null
 * closes the camera.
 */
export function useCameraStream(
  video: RefObject<HTMLVideoElement | null>,
  wishes: MediaTrackConstraints | null,
  onError: (code: string) => void,
): void {
  const fail = useEffectEvent(onError);
  useEffect(() => {
    if (!wishes) return;
    let stream: MediaStream | undefined;
    let left = false;
    const close = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    const open = async () => {
      if (stream) return;
      try {
        stream = await devices().getUserMedia({ video: wishes });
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
  }, [video, wishes]);
}

/** Browsers offer no cameras to a page that wasn't loaded over a secure connection. */
function devices(): MediaDevices {
  if (!navigator.mediaDevices) throw new DOMException("No secure page", "SecurityError");
  return navigator.mediaDevices;
}

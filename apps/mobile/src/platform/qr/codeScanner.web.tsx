import { useEffect, useEffectEvent, useRef } from "react";
import { View } from "react-native";
import { useCameraStream } from "../camera/cameraStream.web";
import type { CodeScannerProps } from "./codeScanner.types";
import { readCodes } from "./readCodes.web";

/** Codes are read from 640 pixels at most: more take longer and show nothing new. */
const wishes = { facingMode: "environment", width: { ideal: 640 } };
const pauseMs = 200;

export function CodeScanner({ active, onCodes, onFailed, style }: CodeScannerProps) {
  const video = useRef<HTMLVideoElement>(null);
  useCameraStream(video, active ? wishes : null, onFailed);

  const look = useEffectEvent(() => {
    const picture = video.current;
    if (!picture?.videoWidth) return;
    const texts = readCodes(picture, { width: picture.videoWidth, height: picture.videoHeight });
    if (texts.length > 0) onCodes(texts);
  });
  useEffect(() => {
    if (!active) return;
    const timer = setInterval(look, pauseMs);
    return () => clearInterval(timer);
  }, [active]);

  return (
    <View style={style}>
      <video
        ref={video}
        autoPlay
        playsInline
        muted
        style={{ position: "absolute", width: "100%", height: "100%", objectFit: "cover" }}
      />
    </View>
  );
}

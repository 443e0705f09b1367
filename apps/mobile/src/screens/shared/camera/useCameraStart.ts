import { useEffect, useState } from "react";

type Start = "opening" | "failed" | "missing" | "ready";

/** How long to wait for a silent camera, and for one that has reported a failure. */
const patience = { opening: 10_000, failed: 2_500 };

/** Follows the camera's start. A camera that counts as missing may still become ready. */
export function useCameraStart(permitted: boolean) {
  const [state, setState] = useState<Start>("opening");
  useEffect(() => {
    if (!permitted || state === "ready" || state === "missing") return undefined;
    const timer = setTimeout(() => setState("missing"), patience[state]);
    return () => clearTimeout(timer);
  }, [permitted, state]);
  return {
    state,
    onReady: () => setState("ready"),
    onError(code: string) {
      console.warn("[CameraCapture] camera error", { code });
      setState((before) => (before === "opening" ? "failed" : before));
    },
  };
}

import { useEffect, useState } from "react";

type Start = "opening" | "failed" | "missing" | "ready";

/** How long a camera may take that is silent, and one that has reported a failure. */
const patience = { opening: 10_000, failed: 2_500 };

/** Follows the camera's start. One that was given up may still appear. */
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

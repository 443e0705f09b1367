import { useEffect, useEffectEvent, useRef, useState } from "react";
import { ensureCameraPermission, isCameraAllowed } from "#/platform/camera/cameraPermission";
import { appState } from "#/platform/system/appState";

type Access = "unknown" | "granted" | "refused";

/**
 * Whether the camera may be used: anew whenever the user comes back without having allowed it, for the
 * phone's settings may have changed. A screen that is nothing without the camera `asksAtOnce`.
 */
export function useCameraAccess({ asksAtOnce = false } = {}) {
  const [access, setAccess] = useState<Access>("unknown");
  const [isAsking, setAsking] = useState(false);
  const question = useRef({ isOpen: false, isBehind: false });

  const note = (isGranted: boolean) => setAccess(isGranted ? "granted" : "refused");

  /** Fails when the system can't ask. */
  const ask = async (): Promise<boolean> => {
    question.current.isOpen = true;
    setAsking(true);
    try {
      const isGranted = await ensureCameraPermission();
      note(isGranted);
      return isGranted;
    } finally {
      question.current.isOpen = false;
      setAsking(false);
    }
  };

  const look = useEffectEvent(() => {
    if (access === "granted") return;
    const answer = asksAtOnce ? ask() : isCameraAllowed();
    answer.then(note, () => note(false));
  });
  useEffect(() => {
    look();
    return appState.onChange((isActive) => {
      const { current } = question;
      // The system's question covers the application: coming back from it is no reason to repeat it.
      if (!isActive) current.isBehind = current.isOpen;
      else if (!current.isOpen && !current.isBehind) look();
    });
  }, []);

  return { access, isAsking, ask };
}

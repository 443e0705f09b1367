import { useEffect, useEffectEvent, useRef, useState } from "react";
import { ensureCameraPermission, isCameraAllowed } from "#/platform/camera/cameraPermission";
import { appState } from "#/platform/system/appState";

type Access = "unknown" | "granted" | "refused";

/**
 * Whether the camera may be used. Checked again when the user comes back to the application,
 * because they may have allowed it in the phone's settings. With `asksAtOnce` the screen asks for
 * permission by itself.
 */
export function useCameraAccess({ asksAtOnce = false } = {}) {
  const [access, setAccess] = useState<Access>("unknown");
  const [isAsking, setAsking] = useState(false);
  const question = useRef({ isOpen: false, isBehind: false });

  const note = (isGranted: boolean) => setAccess(isGranted ? "granted" : "refused");

  /** Throws if the system can't ask. */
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
      // The system's question hides the application. Coming back from it must not repeat it.
      if (!isActive) current.isBehind = current.isOpen;
      else if (!current.isOpen && !current.isBehind) look();
    });
  }, []);

  return { access, isAsking, ask };
}

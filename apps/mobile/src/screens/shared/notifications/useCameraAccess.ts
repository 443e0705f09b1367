import { useEffect, useState } from "react";
import { cameraPermission } from "../../../platform/camera/cameraPermission";
import { appState } from "../../../platform/system/appState";

/** Whether the camera may be used: undefined until it is known, and anew after a visit elsewhere. */
export function useCameraAccess() {
  const [granted, setGranted] = useState<boolean>();
  const [isAsking, setAsking] = useState(false);

  useEffect(() => {
    let open = true;
    const look = async () => {
      const isGranted = await cameraPermission.isGranted().catch(() => false);
      if (open) setGranted(isGranted);
    };
    void look();
    const stop = appState.onChange((active) => void (active && look()));
    return () => {
      open = false;
      stop();
    };
  }, []);

  /** Gives why there is still none. */
  const ask = async (): Promise<string | undefined> => {
    setAsking(true);
    try {
      const isGranted = await cameraPermission.request();
      setGranted(isGranted);
      return isGranted ? undefined : "Разрешите доступ к камере в настройках телефона.";
    } catch {
      return "Не удалось получить доступ к камере.";
    } finally {
      setAsking(false);
    }
  };
  return { granted, isAsking, ask };
}

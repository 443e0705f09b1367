import { useEffect, useState } from "react";
import { cameraPermission } from "../../../platform/camera/cameraPermission";
import { appState } from "../../../platform/system/appState";

type PermissionState = "unknown" | "granted" | "refused";

/** Asks at once, and again whenever the user comes back without having granted it. */
export function useCameraPermission(): PermissionState {
  const [permission, setPermission] = useState<PermissionState>("unknown");
  useEffect(() => {
    let left = false;
    let granted = false;
    let asking = false;
    let leftToAnswer = false;

    const ask = async () => {
      asking = true;
      granted = await cameraPermission.request().catch(() => false);
      asking = false;
      if (!left) setPermission(granted ? "granted" : "refused");
    };

    // The system's question covers the application: coming back from it is no reason to repeat it.
    const unsubscribe = appState.onChange((active) => {
      if (!active) leftToAnswer = asking;
      else if (!granted && !asking && !leftToAnswer) void ask();
    });
    void ask();
    return () => {
      left = true;
      unsubscribe();
    };
  }, []);
  return permission;
}

import { useEffect, useEffectEvent, useState } from "react";
import { useIsPresent } from "#/base/useIsPresent";
import { locationPermission } from "#/platform/location/locationPermission";
import { crash } from "#/platform/system/crash";
import { getDevicePosition } from "./devicePosition";
import type { GeoPoint } from "./distance";

type State = {
  location: GeoPoint | null;
  /** "unknown", "granted", "denied" or another word of the system. */
  permission: string;
  /** True until it is known whether the permission was given earlier. */
  restoring: boolean;
  gpsError: "none" | "unavailable";
  requesting: boolean;
};

const nothingKnown: State = {
  location: null,
  permission: "unknown",
  restoring: false,
  gpsError: "none",
  requesting: false,
};

/**
 * The device's position for as long as a screen needs it. `request` asks for the permission and
 * never fails; `autoRestore` takes a position at once where the permission was given earlier.
 */
export function useDeviceLocation({ autoRestore = false }: { autoRestore?: boolean } = {}) {
  const [state, setState] = useState({ ...nothingKnown, restoring: autoRestore });
  const isPresent = useIsPresent();
  const change = (part: Partial<State>) => {
    if (isPresent()) setState((before) => ({ ...before, ...part }));
  };

  /** Returns whether the device gave a position. */
  const locate = async (failure: { level: "info" | "warning"; message: string }) => {
    try {
      const { lat, lng } = await getDevicePosition();
      change({ location: { lat, lng } });
      return true;
    } catch (error) {
      if (!isPresent()) return false;
      change({ gpsError: "unavailable" });
      const data = { error: error instanceof Error ? error.message : String(error) };
      crash.leaveBreadcrumb({ category: "geolocation", ...failure, data });
      return false;
    }
  };

  const restore = useEffectEvent(async () => {
    const granted = await locationPermission.isGranted();
    change({ restoring: false, ...(granted && { permission: "granted" }) });
    if (!granted || !isPresent()) return;
    await locate({ level: "info", message: "silent restore failed (GPS unavailable)" });
  });

  useEffect(() => {
    if (autoRestore) void restore();
  }, [autoRestore]);

  const request = async () => {
    change({ requesting: true, gpsError: "none" });
    const permission = await locationPermission.request();
    change({ permission });
    const located =
      permission === "granted" &&
      isPresent() &&
      (await locate({ level: "warning", message: "getCurrentPosition failed" }));
    change({ ...(!located && { location: null }), requesting: false });
  };

  return { ...state, request };
}

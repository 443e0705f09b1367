import { useEffect, useState } from "react";
import { geolocation } from "#/platform/location/geolocation";
import type { DeviceFix } from "#/platform/location/geolocation.types";
import { locationPermission } from "#/platform/location/locationPermission";
import type { GeoPoint } from "#/ui/geo/distance";

/** Follows the device while a card shows the way to a task; null while the position isn't known. */
export function useOwnPosition(): GeoPoint | null {
  const [position, setPosition] = useState<GeoPoint | null>(null);
  useEffect(() => {
    let left = false;
    const take = ({ latitude, longitude }: DeviceFix) => {
      if (!left) setPosition({ lat: latitude, lng: longitude });
    };
    const stop = geolocation.watch({ distance: 25, interval: 15_000 }, take);
    // The watch stays silent until the device moves, so the first position is asked for.
    const locate = async () => {
      // The feed asks for the permission, but the performer may have come here without it.
      await locationPermission.request();
      if (left) return;
      const fix = await geolocation
        .getPosition({ enableHighAccuracy: true, timeout: 15_000, maximumAge: 60_000 })
        .catch(() =>
          geolocation.getPosition({
            enableHighAccuracy: false,
            timeout: 20_000,
            maximumAge: 300_000,
          }),
        );
      take(fix);
    };
    void locate().catch(() => {});
    return () => {
      left = true;
      stop();
    };
  }, []);
  return position;
}

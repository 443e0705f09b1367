import { geolocation } from "#/platform/location/geolocation";
import type { DeviceFix } from "#/platform/location/geolocation.types";
import type { GeoPoint } from "./distance";

export type DevicePosition = GeoPoint & { speedKmh?: number; accuracyM?: number };

type Options = {
  /** Takes a new position even when a recent one is known. */
  fresh?: boolean;
  /** For actions that need the exact place, such as marking an arrival. */
  highAccuracy?: boolean;
};

/** Fails with the device's own message. A rough position comes sooner, so it is tried first. */
export async function getDevicePosition({
  fresh = false,
  highAccuracy = false,
}: Options = {}): Promise<DevicePosition> {
  const maximumAge = fresh ? 0 : 60_000;
  const exact = () =>
    geolocation.getPosition({ enableHighAccuracy: true, timeout: 15_000, maximumAge });
  const fix = highAccuracy
    ? await exact()
    : await geolocation
        .getPosition({ enableHighAccuracy: false, timeout: 8000, maximumAge })
        .catch(exact);
  return positionOf(fix);
}

function positionOf({ latitude, longitude, speed, accuracy }: DeviceFix): DevicePosition {
  return {
    lat: latitude,
    lng: longitude,
    ...(typeof speed === "number" && speed >= 0 && { speedKmh: speed * 3.6 }),
    ...(typeof accuracy === "number" && { accuracyM: accuracy }),
  };
}

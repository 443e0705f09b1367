import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync } from "expo-location";
import type { Geolocation } from "./geolocation.types";

/** A known position this rough is no answer to somebody who asks for an exact one; in metres. */
const exactEnough = 100;

export const geolocation: Geolocation = {
  async getPosition({ enableHighAccuracy, timeout, maximumAge }) {
    if (maximumAge > 0) {
      const known = await getLastKnownPositionAsync({
        maxAge: maximumAge,
        requiredAccuracy: enableHighAccuracy ? exactEnough : undefined,
      });
      if (known) return known.coords;
    }
    const fix = getCurrentPositionAsync({
      accuracy: enableHighAccuracy ? Accuracy.High : Accuracy.Balanced,
      mayShowUserSettingsDialog: false,
      // Android answers with a position up to this old.
      timeInterval: maximumAge,
    });
    return (await within(timeout, fix)).coords;
  },
};

/** The library waits for a signal for ever. */
function within<Value>(milliseconds: number, promise: Promise<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error("Location request timed out")), milliseconds);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

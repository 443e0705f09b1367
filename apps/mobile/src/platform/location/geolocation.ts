import {
  Accuracy,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  type LocationObject,
  watchPositionAsync,
} from "expo-location";
import { appState } from "../system/appState";
import type { Geolocation, WatchedFix } from "./geolocation.types";

/** A known position this rough is no answer to somebody who asks for an exact one; in metres. */
const exactEnough = 100;

const watches = new Set<(fix: WatchedFix) => void>();

/** Hands every watch positions that came another way. */
export function tellWatches(positions: LocationObject[]): void {
  for (const { coords, timestamp } of positions) {
    for (const tell of watches) tell({ ...coords, timestamp });
  }
}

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

  watch({ distance, interval }, listener) {
    let stop: (() => void) | undefined;
    let isWanted = true;
    let isStarting = false;
    const start = async () => {
      if (stop || isStarting || !isWanted) return;
      isStarting = true;
      try {
        const { remove } = await watchPositionAsync(
          {
            accuracy: Accuracy.High,
            distanceInterval: distance,
            timeInterval: interval,
            // Refused, it leads back to the application, where the watch starts anew and asks again.
            mayShowUserSettingsDialog: false,
          },
          ({ coords, timestamp }) => listener({ ...coords, timestamp }),
        );
        if (isWanted) stop = remove;
        else remove();
      } catch {
        // Without the permission there is nothing to watch.
      }
      isStarting = false;
    };
    void start();
    watches.add(listener);
    // The permission is given in a dialog or on a page of the system, both of which end here.
    const unfollow = appState.onChange((active) => active && void start());
    return () => {
      isWanted = false;
      unfollow();
      watches.delete(listener);
      stop?.();
    };
  },
};

/** The library waits for a signal for ever. */
function within<Value>(milliseconds: number, promise: Promise<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error("Location request timed out")), milliseconds);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

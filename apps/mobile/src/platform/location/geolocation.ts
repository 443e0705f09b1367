import {
  Accuracy,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  type LocationObject,
  watchPositionAsync,
} from "expo-location";
import { appState } from "../system/appState";
import type { Geolocation, WatchedFix } from "./geolocation.types";

/** How many metres a known position may be off and still answer a request for an exact one. */
const exactEnough = 100;

const watches = new Set<(fix: WatchedFix) => void>();

/** Gives all watches the positions that the tracking service has received. */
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
            // Closing that dialog would start the watch anew, which would ask again at once.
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
    // The user gives the permission in a dialog or in the settings, and returns here from both.
    const unfollow = appState.onChange((active) => active && void start());
    return () => {
      isWanted = false;
      unfollow();
      watches.delete(listener);
      stop?.();
    };
  },
};

/** Fails after this time: the library itself would wait for a signal for ever. */
function within<Value>(milliseconds: number, promise: Promise<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error("Location request timed out")), milliseconds);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

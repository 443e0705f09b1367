import { Accuracy, startLocationUpdatesAsync, stopLocationUpdatesAsync } from "expo-location";
import { defineTask } from "expo-task-manager";
import type { TrackingService } from "./trackingService.types";

const task = "task-tracking";

// Positions come through `geolocation`; the service only lets them come while the screen is off.
defineTask(task, async () => {});

/** Each call waits for the one before, so that a quick stop ends what was still starting. */
let last = Promise.resolve();
const next = (call: () => Promise<void>) => {
  last = last.then(call).catch(() => {});
};

export const trackingService: TrackingService = {
  // The library names the notice's channel after the application.
  start: (title, body) =>
    next(() =>
      startLocationUpdatesAsync(task, {
        accuracy: Accuracy.Lowest,
        timeInterval: 10 * 60_000,
        foregroundService: {
          notificationTitle: title,
          notificationBody: body,
          killServiceOnDestroy: true,
        },
      }),
    ),
  stop: () => next(() => stopLocationUpdatesAsync(task)),
};

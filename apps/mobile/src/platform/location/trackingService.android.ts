import {
  Accuracy,
  type LocationObject,
  startLocationUpdatesAsync,
  stopLocationUpdatesAsync,
} from "expo-location";
import { defineTask } from "expo-task-manager";
import { appState } from "../system/appState";
import { tellWatches } from "./geolocation";
import type { TrackingService } from "./trackingService.types";

const task = "task-tracking";

type Sharing = { onMove: () => Promise<void>; unfollow: () => void };
let current: Sharing | undefined;

// While no screen is seen, Android stops the application's timers, and the library its watches.
defineTask<{ locations?: LocationObject[] }>(task, async ({ data }) => {
  // A killed application leaves its task behind, and the next one finds it running.
  if (!current) return trackingService.stop();
  if (appState.isActive()) return;
  tellWatches(data.locations ?? []);
  await current.onMove();
});

/** Each call waits for the one before, so that a quick stop ends what was still starting. */
let last = Promise.resolve();
const next = (call: () => Promise<void>) => {
  last = last.then(call).catch(() => {});
};

let isRunning = false;

export const trackingService: TrackingService = {
  // The library names the notice's channel after the application.
  start(title, body, _channel, onMove) {
    const run = async () => {
      if (isRunning) return;
      await startLocationUpdatesAsync(task, {
        accuracy: Accuracy.High,
        timeInterval: 30_000,
        distanceInterval: 0,
        foregroundService: {
          notificationTitle: title,
          notificationBody: body,
          killServiceOnDestroy: true,
        },
      });
      isRunning = true;
    };
    next(run);
    // It starts only in the foreground, and with the permission, whose dialog ends here.
    const unfollow = appState.onChange((active) => active && next(run));
    current = { onMove, unfollow };
  },

  stop() {
    current?.unfollow();
    current = undefined;
    next(async () => {
      isRunning = false;
      await stopLocationUpdatesAsync(task);
    });
  },
};

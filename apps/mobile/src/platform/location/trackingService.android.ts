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

type Sharing = { title: string; body: string; onMove: () => Promise<void> };
/** One for each task that shares the position. The notice speaks of the last. */
let sharings: readonly Sharing[] = [];
let shown: Sharing | undefined;

// While no screen is seen, Android stops the application's timers, and the library its watches.
defineTask<{ locations?: LocationObject[] }>(task, async ({ data }) => {
  const latest = sharings.at(-1);
  // A killed application leaves its task behind, and the next one finds it running.
  if (!latest) return follow();
  if (appState.isActive()) return;
  tellWatches(data.locations ?? []);
  await latest.onMove();
});

async function update(): Promise<void> {
  const latest = sharings.at(-1);
  if (!latest) {
    shown = undefined;
    return stopLocationUpdatesAsync(task);
  }
  if (latest === shown) return;
  await startLocationUpdatesAsync(task, {
    accuracy: Accuracy.High,
    timeInterval: 30_000,
    distanceInterval: 0,
    foregroundService: {
      notificationTitle: latest.title,
      notificationBody: latest.body,
      killServiceOnDestroy: true,
    },
  });
  shown = latest;
}

/** Each update waits for the one before, so that a quick stop ends what was still starting. */
let last = Promise.resolve();
const follow = () => {
  last = last.then(update).catch(() => {});
};

// The service starts only in the foreground, and with the permission, whose dialog ends here.
appState.onChange((active) => active && sharings.length > 0 && follow());

export const trackingService: TrackingService = {
  // The library names the notice's channel after the application.
  start(title, body, _channel, onMove) {
    const sharing = { title, body, onMove };
    sharings = [...sharings, sharing];
    follow();
    return () => {
      sharings = sharings.filter((each) => each !== sharing);
      follow();
    };
  },
};

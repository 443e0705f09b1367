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
/** One for each task that shares the position. The notice shows the latest one's text. */
let sharings: readonly Sharing[] = [];
let shown: Sharing | undefined;

// In the background Android stops the application's timers, and the library stops its watches. This
// task reports the positions in their place.
defineTask<{ locations?: LocationObject[] }>(task, async ({ data }) => {
  const latest = sharings.at(-1);
  // The application was killed while it shared the position. Android still runs this task: end it.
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

/** Updates run one after another, so that a quick stop ends a service that was still starting. */
let last = Promise.resolve();
const follow = () => {
  last = last.then(update).catch(() => {});
};

// Android starts the service only in the foreground and with the permission, so it is tried again
// whenever the user comes back.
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

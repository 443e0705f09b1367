/*
 * Marks a performer's arrival: finds the device's position, turns it into a proof and starts the
 * task with it. Whatever fails on the way ends in one dialog, whose text `reasonOf` picks from the
 * kind of failure. `useOneRun` wraps the whole sequence, and its `busy` covers both the search and
 * the request.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useStartTask } from "#/api/taskProgress";
import { ApiError, NoRoomError, OfflineQueuedError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { codeText } from "#/i18n/codeText";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { offline } from "#/i18n/ru/offline";
import { geolocation } from "#/platform/location/geolocation";
import type { DeviceFix } from "#/platform/location/geolocation.types";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useOneRun } from "#/ui/form/useOneRun";

/**
 * Waits up to 15 seconds for a precise position and accepts one that is at most 30 seconds old.
 */
const EXACT = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 30_000 };

/** "I'm there" starts the task, with the device's position as proof. The new status leads on. */
export function useArrival(task: Pick<TaskPerformerAcceptedView, "id" | "meetingPoint">) {
  const { mutateAsync: start, isPending: isStarting } = useStartTask(task.id);
  const { busy, run } = useOneRun();
  const arrive = async () => {
    try {
      await start(proofOf(await findFix()));
    } catch (failure) {
      tell(failure, Boolean(task.meetingPoint));
    }
  };
  // Busy without a running request means that the position is still being looked for.
  return { arrive: () => run(arrive), isBusy: busy, isLocating: busy && !isStarting };
}

/**
 * Sets a failed search apart from a failed request, since both reach the same `catch`.
 */
class NoFixError extends Error {}

const findFix = () =>
  geolocation.getPosition(EXACT).catch(() => {
    throw new NoFixError();
  });

/**
 * Speed arrives in metres per second and leaves in km/h: 2 becomes 7.2. A missing or negative
 * speed is left out.
 */
const proofOf = ({ latitude: lat, longitude: lng, accuracy, speed }: DeviceFix) => ({
  location: { lat, lng },
  accuracyMeters: Math.max(0, accuracy ?? 0),
  ...(typeof speed === "number" && speed >= 0 && { speedKmh: speed * 3.6 }),
});

/**
 * `satisfies` makes the compiler reject a key that isn't a known error code, so a misspelt one
 * can't slip in.
 */
const refusals = {
  GPS_OUT_OF_RADIUS: accepted.arrive_error_out_of_radius,
  GPS_ACCURACY_LOW: accepted.arrive_error_accuracy_low,
  GPS_SPEED_TOO_HIGH: accepted.arrive_error_speed_too_high,
  WRONG_STATUS: accepted.arrive_error_wrong_status,
} satisfies { [Code in ApiError["code"]]?: string };

function tell(failure: unknown, hasMeetingPoint: boolean): void {
  // Being queued arrives as an error, yet the performer is told that the arrival waits to be sent,
  // not that it failed.
  if (failure instanceof OfflineQueuedError) {
    AppDialog.alert(offline.queued_title, offline.arrive_queued);
  } else {
    AppDialog.alert(accepted.arrive_btn, reasonOf(failure, hasMeetingPoint));
  }
}

function reasonOf(failure: unknown, hasMeetingPoint: boolean): string {
  if (failure instanceof NoFixError) return accepted.arrive_error_gps_unavailable;
  if (failure instanceof NoRoomError) return apiErrorMessage(failure);
  if (!(failure instanceof ApiError)) return accepted.arrive_error_generic;
  // Has to come before the lookup below, which knows a single text for this code and would not
  // mention the meeting point.
  if (failure.code === "GPS_OUT_OF_RADIUS" && hasMeetingPoint) {
    return accepted.arrive_error_out_of_radius_meeting;
  }
  return codeText(refusals, failure.code) ?? accepted.arrive_error_generic;
}

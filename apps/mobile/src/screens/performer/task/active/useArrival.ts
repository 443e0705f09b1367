import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useRef, useState } from "react";
import { useStartTask } from "../../../../api/taskProgress";
import { ApiError, OfflineQueuedError } from "../../../../base/errors";
import { codeText } from "../../../../i18n/codeText";
import { accepted } from "../../../../i18n/ru/mode/performer/accepted";
import { offline } from "../../../../i18n/ru/offline";
import { geolocation } from "../../../../platform/location/geolocation";
import type { DeviceFix } from "../../../../platform/location/geolocation.types";
import { AppDialog } from "../../../../ui/dialog/dialogStore";

const EXACT = { enableHighAccuracy: true, timeout: 15_000, maximumAge: 30_000 };

/** "I'm there": proves it by the place, and starts the task. */
export function useArrival(task: Pick<TaskPerformerAcceptedView, "id" | "meetingPoint">) {
  const { mutateAsync: start } = useStartTask(task.id);
  const [isBusy, setBusy] = useState(false);
  const [isLocating, setLocating] = useState(false);
  // A fix takes its time, and a second start would turn the first one's success into an error.
  const isUnderWay = useRef(false);

  const arrive = async () => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setBusy(true);
    try {
      setLocating(true);
      const fix = await findFix().finally(() => setLocating(false));
      await start(proofOf(fix));
      // The task's new status leads on to the next screen.
      return;
    } catch (failure) {
      tell(failure, Boolean(task.meetingPoint));
      if (failure instanceof OfflineQueuedError) return;
      isUnderWay.current = false;
    } finally {
      setBusy(false);
    }
  };
  return { arrive: () => void arrive(), isBusy, isLocating };
}

class NoFixError extends Error {}

const findFix = () =>
  geolocation.getPosition(EXACT).catch(() => {
    throw new NoFixError();
  });

const proofOf = ({ latitude: lat, longitude: lng, accuracy, speed }: DeviceFix) => ({
  location: { lat, lng },
  accuracyMeters: Math.max(0, accuracy ?? 0),
  ...(typeof speed === "number" && speed >= 0 && { speedKmh: speed * 3.6 }),
});

const refusals = {
  GPS_OUT_OF_RADIUS: accepted.arrive_error_out_of_radius,
  GPS_ACCURACY_LOW: accepted.arrive_error_accuracy_low,
  GPS_SPEED_TOO_HIGH: accepted.arrive_error_speed_too_high,
  WRONG_STATUS: accepted.arrive_error_wrong_status,
};

function tell(failure: unknown, hasMeetingPoint: boolean): void {
  if (failure instanceof OfflineQueuedError) {
    AppDialog.alert(offline.queued_title, offline.arrive_queued);
  } else {
    AppDialog.alert(accepted.arrive_btn, reasonOf(failure, hasMeetingPoint));
  }
}

function reasonOf(failure: unknown, hasMeetingPoint: boolean): string {
  if (failure instanceof NoFixError) return accepted.arrive_error_gps_unavailable;
  if (!(failure instanceof ApiError)) return accepted.arrive_error_generic;
  if (failure.code === "GPS_OUT_OF_RADIUS" && hasMeetingPoint) {
    return accepted.arrive_error_out_of_radius_meeting;
  }
  return codeText(refusals, failure.code) ?? accepted.arrive_error_generic;
}

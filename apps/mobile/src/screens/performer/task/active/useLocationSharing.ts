import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { taskDetailsRoot } from "#/api/keys";
import { usePostMyLocation } from "#/api/taskMutations";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { task_route } from "#/i18n/ru/task_route";
import { trackingService } from "#/platform/location/trackingService";
import { getDevicePosition } from "#/ui/geo/devicePosition";

const PERIOD_MS = 30_000;

/** The text of Android's permanent notification: why the position is in use, and until when. */
const NOTICES = {
  approach: accepted.eta_service_body,
  transport: task_route.location_service_body,
};

/** Shows the customer where the performer is, anew every half minute while `active`. */
export function useLocationSharing(active: boolean, reason: keyof typeof NOTICES): void {
  const cache = useQueryClient();
  const { mutateAsync } = usePostMyLocation();
  const post = useEffectEvent(mutateAsync);
  useEffect(() => {
    if (!active) return undefined;
    let isOver = false;
    let isLocating = false;
    const share = async () => {
      // Don't ask for another position while one is still being found.
      if (isLocating) return;
      isLocating = true;
      const position = await getDevicePosition().catch(() => null);
      isLocating = false;
      if (!position || isOver) return;
      const { lat, lng, accuracyM } = position;
      // After a failure the next turn tries again.
      await post({ lat, lng, ...(accuracyM !== undefined && { accuracyM }) }).catch(() => {});
    };
    void share();
    const timer = setInterval(() => void share(), PERIOD_MS);
    const endService = trackingService.start(
      accepted.eta_service_title,
      NOTICES[reason],
      accepted.eta_service_channel,
      () => {
        // In the background no live channel tells that the task is over or was taken away.
        void cache.refetchQueries({ queryKey: taskDetailsRoot, type: "active" });
        return share();
      },
    );
    return () => {
      isOver = true;
      clearInterval(timer);
      endService();
    };
  }, [active, reason, cache]);
}

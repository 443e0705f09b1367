import type { RoutePointView } from "@quorvel/contract/route";
import type { TaskStatus } from "@quorvel/contract/shared";
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { record } from "#/api/sending/record";
import { optimisticPerformerStatus } from "#/api/taskCache";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { task_route } from "#/i18n/ru/task_route";
import { triggerOutboxSync } from "#/offline/sync";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { mediaCopiesOf } from "#/session/outboxItem";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { showFailure } from "#/ui/dialog/showFailure";
import { useOneRun } from "#/ui/form/useOneRun";
import { type DevicePosition, getDevicePosition } from "#/ui/geo/devicePosition";
import { useLeftPhotos } from "../../photos/useLeftPhotos";
import { nearestRoutePoint } from "../routePoints";
import { queuedArrival, refusedStart } from "./queuedArrival";
import { useArrivalPhotos } from "./useArrivalPhotos";

const say = (text: string): void => AppDialog.alert(task_route.arrive, text);

/**
 * Marks arrivals at the points of a route, with or without a network. The first arrival starts a
 * task that is only accepted.
 */
export function useCargoRouteArrival(
  taskId: string,
  points: readonly RoutePointView[],
  taskStatus: TaskStatus | undefined,
) {
  const cache = useQueryClient();
  const photos = useArrivalPhotos(taskId);
  const { run, latest } = useOneRun();
  useLeftPhotos(Object.values(photos.shown).flat(), latest);
  const [busySeq, setBusySeq] = useState<number>();
  // The route may change while the position is being found.
  const route = useRef(points);
  useEffect(() => {
    route.current = points;
  });

  const findRefused = () => refusedStart(useOutbox.getState().items, taskId);
  // Until the task is read again, it counts as started although the server has refused the start.
  const isStart = () => taskStatus === "accepted" || findRefused() !== undefined;

  const mark = async (pressedSeq: number): Promise<void> => {
    const fix = await getDevicePosition({ highAccuracy: isStart() }).catch(() => null);
    if (!fix) return say(task_route.arrive_no_location);
    const nearest = nearestRoutePoint(route.current, fix, pressedSeq);
    if (!nearest) return say(task_route.arrive_out_of_radius);
    const { seq } = nearest;
    if (seq !== pressedSeq && !(await confirmNearest(seq))) return;
    const isMarked = route.current.some((point) => point.seq === seq && point.arrivedAt);
    const refused = findRefused();
    const earlier = queuedArrival(useOutbox.getState().items, taskId, seq);
    // Behind a refused start every arrival waits. Any other refusal is first settled in the outbox.
    if (isMarked || (earlier && !refused)) return say(task_route.arrive_already);

    const starts = isStart();
    const pendingPhotoUris = [...(earlier ? mediaCopiesOf(earlier) : []), ...photos.of(seq)];
    await record({
      kind: "task.route.arrive",
      taskId,
      payload: {
        seq,
        location: { lat: fix.lat, lng: fix.lng },
        photos: [],
        ...(pendingPhotoUris.length > 0 && { pendingPhotoUris }),
        ...(starts && startFields(fix)),
      },
    });
    if (refused) replaceStart(refused, earlier);
    if (starts) optimisticPerformerStatus(cache, taskId, "in_progress");
    photos.release(seq);
    triggerOutboxSync();
  };

  const arrive = (seq: number) =>
    run(async () => {
      setBusySeq(seq);
      await mark(seq).catch(showFailure);
      setBusySeq(undefined);
    });
  return { busySeq, arrive, photos };
}

type Arrival = OutboxItem<"task.route.arrive">;

/**
 * A new arrival starts the task in place of the refused one, which was mostly refused for the
 * phone's position. It replaces an earlier one at its own stop. If the refused arrival was at
 * another stop, it still has to reach the server after the start.
 */
function replaceStart(refused: Arrival, earlier: Arrival | undefined): void {
  const { remove, patch } = useOutbox.getState();
  if (earlier) remove(earlier.id);
  if (refused.id === earlier?.id) return;
  patch(refused.id, { state: "queued", payload: { ...refused.payload, startTask: false } });
}

const startFields = ({ accuracyM, speedKmh }: DevicePosition) => ({
  startTask: true,
  ...(accuracyM !== undefined && { accuracyMeters: Math.max(0, accuracyM) }),
  ...(speedKmh !== undefined && { speedKmh }),
});

const confirmNearest = (seq: number) =>
  new Promise<boolean>((resolve) => {
    AppDialog.alert(
      task_route.arrive,
      fill(task_route.arrive_nearest, { seq }),
      [
        { text: common.cancel, style: "cancel", onPress: () => resolve(false) },
        { text: task_route.arrive, onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    );
  });

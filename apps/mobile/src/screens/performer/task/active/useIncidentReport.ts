/*
 * Holds the draft of an incident report and carries it into the outbox. `save` first stores the
 * report with its sending put off, then looks for the position, and finally adds the place and
 * releases the item for sending. If the first storing fails, the finished report goes through
 * `sendOnce` and `record` instead. After success the draft is emptied, the caller is told and a
 * sync is started.
 */
import type { TaskIncidentRequest } from "@quorvel/contract/incidents";
import { useState } from "react";
import { useSendOnce } from "#/api/request/useSendOnce";
import { record } from "#/api/sending/record";
import { NoRoomError } from "#/base/errors";
import { serverNow } from "#/base/serverClock";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { task_incident as texts } from "#/i18n/ru/task_incident";
import { triggerOutboxSync } from "#/offline/sync";
import { randomUuid } from "#/platform/system/uuid";
import {
  discardProofPhotos,
  takeProofPhoto,
  useRecoveredProof,
} from "#/screens/shared/photos/proofPhoto";
import { useLeftPhotos } from "#/screens/shared/photos/useLeftPhotos";
import { type OutboxAction, type OutboxItem, useOutbox } from "#/session/outbox";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useOneRun } from "#/ui/form/useOneRun";
import { getDevicePosition } from "#/ui/geo/devicePosition";

type Reason = TaskIncidentRequest["reason"];
type Report = { taskId: string; cargo: boolean; onSaved: () => void };

/** What the performer says about an incident, until it is in the outbox. */
export function useIncidentReport({ taskId, cargo, onSaved }: Report) {
  const [reason, setReason] = useState<Reason | null>(null);
  const [photos, setPhotos] = useState<readonly string[]>([]);
  // One `run` serves both the camera and saving, so `busy` stands for either.
  const { busy, run, latest } = useOneRun();
  const sendOnce = useSendOnce();
  const [isLocating, setLocating] = useState(false);
  useLeftPhotos(photos, latest);

  // Names this task's form, so that a recovered photo returns to the report it was taken for.
  const form = `incident ${taskId}`;
  // The updater form matters: a photo may arrive long after the render that created this function,
  // and must join the current list.
  const hold = (uri: string) => setPhotos((held) => [...held, uri]);
  const addPhoto = () =>
    run(async () => {
      const uri = await takeProofPhoto({
        place: form,
        title: texts.photos,
        text: texts.photo_error,
      });
      if (uri) hold(uri);
    });
  useRecoveredProof(form, hold);

  const removePhoto = (uri: string) => {
    setPhotos((held) => held.filter((each) => each !== uri));
    discardProofPhotos([uri]);
  };

  const save = () => {
    // Nothing happens without a reason, or while an earlier incident of the same task still waits
    // in the outbox.
    if (!reason || useOutbox.getState().hasPending("task.incident", taskId)) return;
    run(async () => {
      // Taken before the search, so the report bears the time of the press and not of the moment
      // when the position was found.
      const at = serverNow();
      const incident: OutboxAction<"task.incident"> = {
        kind: "task.incident",
        taskId,
        clientRecordedAt: at.toISOString(),
        payload: { id: randomUuid(), reason, pendingPhotoUris: [...photos] },
      };
      const item = writeDown(incident);
      setLocating(true);
      const place = await findPlace();
      setLocating(false);
      // Without a position `place` is null, and spreading null adds no field.
      const payload = { ...incident.payload, ...place };
      try {
        // A retry time of 0 has already passed, which ends the delay set by `writeDown`. The place
        // comes in with the same patch, so the item never becomes due through it without the
        // place.
        if (item) useOutbox.getState().patch(item.id, { nextRetryAt: 0, payload });
        else
          await sendOnce([reason, photos], (id) =>
            record({ ...incident, payload: { ...payload, id } }),
          );
      } catch (error) {
        const text = error instanceof NoRoomError ? apiErrorMessage(error) : texts.save_error;
        // Returning here skips the clearing below, so the reason and photos stay in the form.
        return AppDialog.alert(common.error, text);
      }
      // Empties the list without `discardProofPhotos`, unlike `removePhoto`, because the report
      // still refers to these files.
      setPhotos([]);
      setReason(null);
      onSaved();
      triggerOutboxSync();
      AppDialog.alert(texts.saved_title, confirmation({ at, cargo, isPlaced: place !== null }));
    });
  };

  return { reason, setReason, photos, addPhoto, removePhoto, save, busy, isLocating };
}

/** The longest time that a search for the position takes. */
const SEARCH_MS = 25_000;

/**
 * Stores the report before the position is known, so that it isn't lost if the application ends
 * during the search. Gives undefined when the phone is full.
 */
function writeDown(incident: OutboxAction<"task.incident">): OutboxItem | undefined {
  const { enqueue, patch } = useOutbox.getState();
  try {
    const item = enqueue(incident);
    // Keeps the sync from taking the item during the search. If the application ends meanwhile,
    // the item falls due after 25 seconds and can go out without a place.
    patch(item.id, { nextRetryAt: Date.now() + SEARCH_MS });
    return item;
  } catch {
    return undefined;
  }
}

/** Where it happened, if the device can tell. */
async function findPlace() {
  // A failed search must not stop the report, so it counts as no position.
  const position = await getDevicePosition().catch(() => null);
  return position && { location: { lat: position.lat, lng: position.lng } };
}

/**
 * Parts that don't apply come out as `false` and are filtered away before joining.
 */
const confirmation = ({ at, cargo, isPlaced }: { at: Date; cargo: boolean; isPlaced: boolean }) =>
  [
    fill(texts.saved_time, { time: at.toLocaleTimeString() }),
    texts.saved,
    cargo && texts.cargo_responsibility,
    !isPlaced && texts.no_location,
  ]
    .filter(Boolean)
    .join(" ");

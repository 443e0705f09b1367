import type { TaskIncidentRequest } from "@quorvel/contract/incidents";
import { useState } from "react";
import { fill } from "../../../../i18n/fill";
import { common } from "../../../../i18n/ru/common";
import { task_incident as texts } from "../../../../i18n/ru/task_incident";
import { triggerOutboxSync } from "../../../../offline/sync";
import { randomUuid } from "../../../../platform/system/uuid";
import { type OutboxItem, useOutbox } from "../../../../session/outbox";
import { AppDialog } from "../../../../ui/dialog/dialogStore";
import { useOneRun } from "../../../../ui/form/useOneRun";
import { getDevicePosition } from "../../../../ui/geo/devicePosition";
import {
  discardProofPhotos,
  takeProofPhoto,
  useRecoveredProof,
} from "../../../shared/task/proofPhoto";
import { useLeftPhotos } from "../../../shared/task/useLeftPhotos";

type Reason = TaskIncidentRequest["reason"];
type Report = { taskId: string; cargo: boolean; onSaved: () => void };

/** What the performer says about an incident, until it is in the outbox. */
export function useIncidentReport({ taskId, cargo, onSaved }: Report) {
  const [reason, setReason] = useState<Reason | null>(null);
  const [photos, setPhotos] = useState<readonly string[]>([]);
  const { busy, run, latest } = useOneRun();
  const [isLocating, setLocating] = useState(false);
  useLeftPhotos(photos, latest);

  const place = `incident ${taskId}`;
  const hold = (uri: string) => setPhotos((held) => [...held, uri]);
  const addPhoto = () =>
    run(async () => {
      const uri = await takeProofPhoto({ place, title: texts.photos, text: texts.photo_error });
      if (uri) hold(uri);
    });
  useRecoveredProof(place, hold);

  const removePhoto = (uri: string) => {
    setPhotos((held) => held.filter((each) => each !== uri));
    discardProofPhotos([uri]);
  };

  const save = () => {
    if (!reason || useOutbox.getState().hasPending("task.incident", taskId)) return;
    run(async () => {
      const at = new Date();
      let item: OutboxItem<"task.incident">;
      try {
        item = record({ taskId, reason, photos, at });
      } catch {
        return AppDialog.alert(common.error, texts.save_error);
      }
      setLocating(true);
      const isPlaced = await addPlace(item);
      setLocating(false);
      setPhotos([]);
      setReason(null);
      onSaved();
      triggerOutboxSync();
      AppDialog.alert(texts.saved_title, confirmation({ at, cargo, isPlaced }));
    });
  };

  return { reason, setReason, photos, addPhoto, removePhoto, save, busy, isLocating };
}

/** No search for a position takes longer. */
const SEARCH_MS = 25_000;

type Incident = { taskId: string; reason: Reason; photos: readonly string[]; at: Date };

/** Written down before the place is known: an application that ends meanwhile loses nothing. */
function record({ taskId, reason, photos, at }: Incident): OutboxItem<"task.incident"> {
  const { enqueue, patch } = useOutbox.getState();
  const item = enqueue({
    kind: "task.incident",
    taskId,
    clientRecordedAt: at.toISOString(),
    payload: { id: randomUuid(), reason, pendingPhotoUris: [...photos] },
  });
  patch(item.id, { nextRetryAt: Date.now() + SEARCH_MS });
  return item;
}

/** Adds where it happened, if the device can tell, and lets the report go. */
async function addPlace({ id, payload }: OutboxItem<"task.incident">): Promise<boolean> {
  const position = await getDevicePosition().catch(() => null);
  const location = position && { lat: position.lat, lng: position.lng };
  useOutbox.getState().patch(id, {
    nextRetryAt: 0,
    ...(location && { payload: { ...payload, location } }),
  });
  return location !== null;
}

const confirmation = ({ at, cargo, isPlaced }: { at: Date; cargo: boolean; isPlaced: boolean }) =>
  [
    fill(texts.saved_time, { time: at.toLocaleTimeString() }),
    texts.saved,
    cargo && texts.cargo_responsibility,
    !isPlaced && texts.no_location,
  ]
    .filter(Boolean)
    .join(" ");

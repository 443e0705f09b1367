import { CargoFactRequestSchema, type CargoFactView } from "@quorvel/contract/cargo";
import { useState } from "react";
import { common } from "../../../../i18n/ru/common";
import { create } from "../../../../i18n/ru/mode/customer/create";
import { triggerOutboxSync } from "../../../../offline/sync";
import { randomUuid } from "../../../../platform/system/uuid";
import { useOutbox } from "../../../../session/outbox";
import { AppDialog } from "../../../../ui/dialog/dialogStore";
import { getDevicePosition } from "../../../../ui/geo/devicePosition";
import { discardProofPhotos, takeProofPhoto } from "../proofPhoto";
import { useLeftPhotos } from "../useLeftPhotos";
import { useOneRun } from "../useOneRun";
import { emptyDraft, type FactDraft, isDamage, missingIn } from "./factDraft";
import { factTexts } from "./texts";

const PHOTO_FAILURE = { title: "Фото", text: "Не удалось сохранить фотографию" };

type Handover = {
  taskId: string;
  seq: number;
  kind: CargoFactView["kind"];
  expected: number | null;
  onPhotosPending: () => void;
};

/** The performer's record of one handover, until it is in the outbox. */
export function useFactForm({ taskId, seq, kind, expected, onPhotosPending }: Handover) {
  const [isOpen, setOpen] = useState(false);
  const [draft, setDraft] = useState(emptyDraft);
  const [showsRemarks, setShowsRemarks] = useState(false);
  const [photos, setPhotos] = useState<readonly string[]>([]);
  const { busy, run, latest } = useOneRun();
  useLeftPhotos(photos, latest);

  const change = (fields: Partial<FactDraft>) => {
    const changed = { ...draft, ...fields };
    setDraft(changed);
    if (fields.condition && isDamage(changed)) setShowsRemarks(true);
  };

  const addPhoto = () =>
    run(async () => {
      const uri = await takeProofPhoto(PHOTO_FAILURE);
      if (uri) setPhotos((held) => [...held, uri]);
    });

  const removePhoto = (uri: string) => {
    const remove = () => {
      setPhotos((held) => held.filter((each) => each !== uri));
      discardProofPhotos([uri]);
    };
    AppDialog.alert(create.photos_remove_confirm_title, undefined, [
      { text: common.cancel, style: "cancel" },
      { text: create.photos_remove_confirm_ok, style: "destructive", onPress: remove },
    ]);
  };

  const save = () => {
    const missing = missingIn(kind, draft, expected, photos.length);
    if (missing) return AppDialog.alert(...missing);
    run(async () => {
      try {
        await record({ taskId, seq, kind, draft, photos });
      } catch (error) {
        console.warn("[cargo-fact] not recorded:", error);
        return AppDialog.alert(
          factTexts[kind].action,
          "Не удалось сохранить отметку. Проверьте поля и доступ к геолокации.",
        );
      }
      if (photos.length > 0) onPhotosPending();
      setPhotos([]);
      setOpen(false);
      triggerOutboxSync();
    });
  };

  const cancel = () => {
    discardProofPhotos(photos);
    setPhotos([]);
    setDraft(emptyDraft);
    setShowsRemarks(false);
    setOpen(false);
  };

  return {
    ...{ isOpen, draft, showsRemarks, photos, busy },
    ...{ change, addPhoto, removePhoto, save, cancel },
    open: () => setOpen(true),
    toggleRemarks: () => setShowsRemarks(!showsRemarks),
  };
}

type Record = Pick<Handover, "taskId" | "seq" | "kind"> & {
  draft: FactDraft;
  photos: readonly string[];
};

/** Writes the fact down with the place and the time, to be sent as soon as there is a network. */
async function record({ taskId, seq, kind, draft, photos }: Record): Promise<void> {
  const { lat, lng } = await getDevicePosition();
  const clientRecordedAt = new Date().toISOString();
  const fact = CargoFactRequestSchema.parse({
    id: randomUuid(),
    kind,
    clientRecordedAt,
    location: { lat, lng },
    places: Number(draft.places),
    condition: draft.condition,
    remarks: draft.remarks.trim() || null,
    photos: [],
    ...(isDamage(draft) && { photosExpected: true }),
  });
  useOutbox.getState().enqueue({
    kind: "task.cargo",
    taskId,
    clientRecordedAt,
    payload: { ...fact, seq, pendingPhotoUris: [...photos] },
  });
}

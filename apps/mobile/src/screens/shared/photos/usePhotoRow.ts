import { useEffect, useEffectEvent, useState } from "react";
import { create } from "#/i18n/ru/mode/customer/create";
import { useAuthStore } from "#/session/session";
import { useOneRun } from "#/ui/form/useOneRun";
import {
  type ArrivedPhoto,
  addFormPhoto,
  cutOffFormPhotos,
  dropFormPhoto,
  type FormPhoto,
  sendFormPhoto,
  useFormPhotos,
} from "./formPhotos";
import { pickPhoto } from "./pickPhoto";
import { useRecoveredPhoto } from "./useRecoveredPhoto";

useAuthStore.subscribe(({ userId }, before) => {
  if (userId !== before.userId) cutOffFormPhotos();
});

type PhotoRow = {
  form: string;
  row: string;
  upload: (uri: string) => Promise<ArrivedPhoto>;
  onArrived: (photo: ArrivedPhoto) => void;
  /** The message when the system's camera or gallery fails. */
  pickerError: string;
  /** Keeps the place and time in the file, which make it a proof. */
  keepExif: boolean;
  /** Begins the log's lines. */
  name: string;
};

/** Takes or chooses photos for a row of a form and uploads them. Also tells how that goes. */
export function usePhotoRow({ form, row, upload, onArrived, ...props }: PhotoRow) {
  const coming = useFormPhotos(form, row);
  const { busy: isPicking, run } = useOneRun();
  const [error, setError] = useState<string | null>(null);
  const wish = {
    place: `${form} ${row}`,
    keepExif: props.keepExif,
    onCameraRefused: () => setError(create.photos_camera_denied),
  };

  const warn = (what: string, failure: unknown) =>
    console.warn(
      `[${props.name}] ${what}`,
      String((failure as Error)?.message ?? failure).slice(0, 120),
    );

  const send = (photo: FormPhoto) =>
    sendFormPhoto(
      photo,
      (uri) =>
        upload(uri).catch((failure: unknown) => {
          warn("upload failed", failure);
          throw failure;
        }),
      onArrived,
    );

  const bring = async ({ uri }: { uri: string }) => {
    setError(null);
    send(await addFormPhoto(form, row, uri));
  };

  const addOne = async () => {
    const photo = await pickPhoto(wish).catch((failure: unknown) => {
      warn("picker failed", failure);
      setError(props.pickerError);
    });
    if (photo) await bring(photo);
  };
  useRecoveredPhoto(wish, (photo) => void bring(photo));

  // Continues uploads that the end of the application or of the session has cut off.
  const resume = useEffectEvent(() => {
    for (const photo of coming) if (!photo.isGoing && !photo.error) send(photo);
  });
  useEffect(() => resume(), []);

  const lost = coming.filter((photo) => photo.error !== undefined);
  return {
    coming,
    isPicking,
    error: error ?? lost.at(-1)?.error ?? null,
    clearError: () => setError(null),
    add: () => run(addOne),
    sendAgain: lost.length > 0 ? () => lost.forEach(send) : undefined,
    drop: dropFormPhoto,
  };
}

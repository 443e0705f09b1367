import { useState } from "react";
import { apiErrorMessage } from "../../../i18n/apiErrorMessage";
import { create } from "../../../i18n/ru/mode/customer/create";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { useOneRun } from "../../../ui/form/useOneRun";
import { pickPhoto } from "./pickPhoto";
import { useRecoveredPhoto } from "./useRecoveredPhoto";

type Adding = {
  /** Brings the photo to where it belongs. Its failure is told below the photos. */
  upload: (photo: PickedPhoto) => Promise<void>;
  /** What to say when the system's camera or gallery gives nothing. */
  pickerError?: string;
  /** Place and time stay in the file, where they are proof. */
  keepExif?: boolean;
  /** Begins the log's lines. */
  name: string;
  /** The name of a form that outlives the application. */
  form?: string;
};

/** Adds one photo at a time, taken or chosen, and tells what came in between. */
export function usePhotoAdding(adding: Adding) {
  const { upload, pickerError = create.photos_picker_error, keepExif = false, name, form } = adding;
  const wish = {
    place: form,
    keepExif,
    onCameraRefused: () => setError(create.photos_camera_denied),
  };
  const { busy, run } = useOneRun();
  const [error, setError] = useState<string | null>(null);

  const warn = (what: string, failure: unknown) =>
    console.warn(`[${name}] ${what}`, String((failure as Error)?.message ?? failure).slice(0, 120));

  const addOne = async () => {
    const photo = await pickPhoto(wish).catch((failure: unknown) => {
      warn("picker failed", failure);
      setError(pickerError);
    });
    if (photo) await bring(photo);
  };

  const bring = async (photo: PickedPhoto) => {
    setError(null);
    try {
      await upload(photo);
    } catch (failure) {
      warn("upload failed", failure);
      setError(apiErrorMessage(failure));
    }
  };

  useRecoveredPhoto(wish, (photo) => run(() => bring(photo)));

  return { isBusy: busy, error, clearError: () => setError(null), add: () => run(addOne) };
}

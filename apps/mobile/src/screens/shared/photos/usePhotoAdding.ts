import { useEffect, useEffectEvent, useState } from "react";
import { apiErrorMessage } from "../../../i18n/apiErrorMessage";
import { common } from "../../../i18n/ru/common";
import { create } from "../../../i18n/ru/mode/customer/create";
import { cameraPermission } from "../../../platform/camera/cameraPermission";
import { photoPicker } from "../../../platform/pictures/photoPicker";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { kvStorage } from "../../../platform/storage/kvStorage";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { useOneRun } from "../../../ui/form/useOneRun";

const request = { maxSide: 1280, quality: 0.8 };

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

/** Which form waits behind the camera: to make room for it, Android may end the application. */
const waiting = kvStorage("photo-form");
const ENTRY = "form";

/** Adds one photo at a time, taken or chosen, and tells what came in between. */
export function usePhotoAdding(adding: Adding) {
  const { upload, pickerError = create.photos_picker_error, keepExif, name, form = "" } = adding;
  const options = { ...request, ...(keepExif && { keepExif }) };
  const { busy, run } = useOneRun();
  const [error, setError] = useState<string | null>(null);

  const warn = (what: string, failure: unknown) =>
    console.warn(`[${name}] ${what}`, String((failure as Error)?.message ?? failure).slice(0, 120));

  const pick = async (source: Source): Promise<PickedPhoto | null> => {
    try {
      if (source === "take" && !(await cameraPermission.request())) {
        setError(create.photos_camera_denied);
        return null;
      }
      waiting.setItem(ENTRY, form);
      return await photoPicker[source](options);
    } catch (failure) {
      warn("picker failed", failure);
      setError(pickerError);
      return null;
    } finally {
      waiting.removeItem(ENTRY);
    }
  };

  const addOne = async () => {
    const source = await askSource();
    const photo = source && (await pick(source));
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

  const recover = useEffectEvent(() => {
    if (!form || waiting.getItem(ENTRY) !== form) return;
    waiting.removeItem(ENTRY);
    run(async () => {
      const photo = await photoPicker.recover(options).catch(() => null);
      if (photo) await bring(photo);
    });
  });
  useEffect(() => recover(), []);

  return { isBusy: busy, error, clearError: () => setError(null), add: () => run(addOne) };
}

type Source = "take" | "choose";

const askSource = () =>
  new Promise<Source | null>((resolve) => {
    const answer = (source: Source | null) => () => resolve(source);
    AppDialog.alert(
      create.photos_choose_source_title,
      undefined,
      [
        { text: create.photos_source_camera, onPress: answer("take") },
        { text: create.photos_source_library, onPress: answer("choose") },
        { text: common.cancel, style: "cancel", onPress: answer(null) },
      ],
      { cancelable: true, onDismiss: answer(null) },
    );
  });

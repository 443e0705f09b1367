import { useState } from "react";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { portrait, useFramedPhoto } from "#/screens/shared/camera/useFramedPhoto";
import type { PhotoKeys } from "#/screens/shared/photos/PhotoKeysField";
import { useDisputePhotoUpload } from "./useDisputePhotoUpload";

/** A selfie that goes with the answer's photos; a new one takes the place of the last. */
export function useAnswerSelfie(taskId: string, photos: PhotoKeys) {
  const { upload } = useDisputePhotoUpload(taskId);
  const [selfieKey, setSelfieKey] = useState<string | null>(null);
  const [error, setError] = useState<string | null>(null);
  const isAttached = selfieKey !== null && photos.value.includes(selfieKey);

  const attach = async (uri: string) => {
    try {
      const key = await upload(uri, "image/jpeg");
      photos.onUrisByKeyChange((uris) => ({ ...uris, [key]: uri }));
      photos.onChange((keys) => [...keys.filter((each) => each !== selfieKey), key]);
      setSelfieKey(key);
    } catch {
      setError(texts.selfie_ask_error);
    }
  };
  const selfie = useFramedPhoto(portrait, attach);

  const take = () => {
    setError(null);
    if (photos.value.length - (isAttached ? 1 : 0) >= photos.maxPhotos) {
      setError(texts.selfie_ask_limit);
    } else {
      selfie.take();
    }
  };
  const isLost = error === texts.selfie_ask_error && !isAttached;
  return { take, isAttached, isLost, isUploading: selfie.isBusy, error };
}

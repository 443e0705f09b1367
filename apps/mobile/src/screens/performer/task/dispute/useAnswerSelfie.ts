import { useState } from "react";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { portrait, useFramedPhoto } from "#/screens/shared/camera/useFramedPhoto";
import type { PhotoKeys } from "#/screens/shared/photos/PhotoKeysField";
import { useDisputePhotoUpload } from "./useDisputePhotoUpload";

/** A selfie that goes with the answer's photos; a new one takes the place of the last. */
export function useAnswerSelfie(taskId: string, photos: PhotoKeys) {
  const { upload } = useDisputePhotoUpload(taskId);
  const [selfieKey, setSelfieKey] = useState<string | null>(null);
  const [isFull, setIsFull] = useState(false);
  // The failure counts until another selfie is taken: the camera may be closed without one.
  const [hasFailed, setHasFailed] = useState(false);
  const isAttached = selfieKey !== null && photos.value.includes(selfieKey);

  const attach = async (uri: string) => {
    setHasFailed(false);
    try {
      const key = await upload(uri, "image/jpeg");
      photos.onUrisByKeyChange((uris) => ({ ...uris, [key]: uri }));
      photos.onChange((keys) => [...keys.filter((each) => each !== selfieKey), key]);
      setSelfieKey(key);
    } catch {
      setHasFailed(true);
    }
  };
  const selfie = useFramedPhoto(portrait, attach);

  const take = () => {
    const others = photos.value.length - (isAttached ? 1 : 0);
    setIsFull(others >= photos.maxPhotos);
    if (others < photos.maxPhotos) selfie.take();
  };
  const failure = hasFailed ? texts.selfie_ask_error : null;
  return {
    take,
    isAttached,
    isLost: hasFailed && !isAttached,
    isUploading: selfie.isBusy,
    error: isFull ? texts.selfie_ask_limit : failure,
  };
}

import { useEffect, useRef, useState } from "react";
import { dispute_respond as texts } from "../../../../i18n/ru/mode/performer/dispute_respond";
import type { PerformerStackParams } from "../../../../navigation/params";
import { useStack } from "../../../../navigation/useStack";
import { useCameraCaptureStore } from "../../../shared/camera/captureStore";
import { useDisputePhotoUpload } from "../../../shared/task/useDisputePhotoUpload";
import { type DisputeAnswer, MAX_PHOTOS } from "./useDisputeAnswer";

/** A selfie that goes with the answer's photos; a new one takes the place of the last. */
export function useAnswerSelfie(taskId: string, photos: DisputeAnswer["photos"]) {
  const navigation = useStack<PerformerStackParams>();
  const { upload } = useDisputePhotoUpload(taskId);
  const [selfieKey, setSelfieKey] = useState<string | null>(null);
  const [isUploading, setUploading] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const isAttached = selfieKey !== null && photos.value.includes(selfieKey);
  // Other photos come and go while this one is on its way.
  const latest = useRef(photos);
  useEffect(() => {
    latest.current = photos;
  });

  const attach = async (uri: string, earlier: string | null) => {
    setUploading(true);
    photos.onUploading(true);
    try {
      const key = await upload(uri, "image/jpeg");
      const { value, urisByKey, onChange, onUrisByKeyChange } = latest.current;
      onUrisByKeyChange({ ...urisByKey, [key]: uri });
      onChange([...value.filter((each) => each !== earlier), key]);
      setSelfieKey(key);
    } catch {
      setError(texts.selfie_ask_error);
    }
    setUploading(false);
    photos.onUploading(false);
  };

  const take = () => {
    if (isUploading) return;
    setError(null);
    if (photos.value.length - (isAttached ? 1 : 0) >= MAX_PHOTOS) {
      setError(texts.selfie_ask_limit);
      return;
    }
    const request = { facing: "front", overlay: "face" } as const;
    const onCapture = (uri: string) => void attach(uri, selfieKey);
    useCameraCaptureStore.getState().setRequest({ ...request, onCapture });
    navigation.navigate("CameraCapture", request);
  };
  return { take, isAttached, isUploading, error };
}

import { useState } from "react";
import { putPhoto } from "#/api/request/putFile";
import { useSelfieCheckPresign } from "#/api/selfieCheck";
import { ApiError, errCode, NetworkError } from "#/base/errors";
import { identity } from "#/i18n/ru/mode/performer/identity";
import { portrait, useFramedPhoto } from "#/screens/shared/camera/useFramedPhoto";
import { persistOfflineMedia } from "#/session/offlineMedia";

const texts = identity.selfie_check;

/** A photo that can be sent: uploaded already, or kept on the device for lack of a network. */
export type Selfie = { uri: string } & ({ key: string } | { copy: string });

type Events = { onTaskOver: () => void; onError: (text: string) => void; onRetry: () => void };

/** Takes the selfie and uploads it at once, so that sending it is quick. */
export function useSelfiePhoto(taskId: string, { onTaskOver, onError, onRetry }: Events) {
  const { mutateAsync: presign } = useSelfieCheckPresign(taskId);
  const [selfie, setSelfie] = useState<Selfie | null>(null);

  const upload = (uri: string) => putPhoto({ uri }, (mimeType) => presign({ mimeType }));

  const bring = async (uri: string) => {
    try {
      setSelfie({ uri, key: await upload(uri) });
    } catch (failure) {
      if (failure instanceof NetworkError) {
        const copy = await persistOfflineMedia(uri);
        setSelfie({ uri: copy, copy });
      } else if (failure instanceof ApiError && failure.status === 409) {
        onTaskOver();
      } else {
        warnOf("upload", failure);
        // An earlier photo stays, and can still be sent.
        onError(texts.upload_error);
      }
    }
  };
  const { take, isBusy } = useFramedPhoto(portrait, bring);

  return {
    selfie,
    isUploading: isBusy,
    openCamera() {
      onRetry();
      take();
    },
  };
}

/** Nothing of the photo gets into the log. */
export function warnOf(step: "upload" | "submit", failure: unknown): void {
  console.warn(`[IdentSelfieCheck] ${step} failed`, { errCode: errCode(failure) });
}

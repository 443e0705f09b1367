import { putPhoto } from "../../../../api/putFile";
import { useCompletionPhotoPresign } from "../../../../api/taskMutations";
import { NetworkError } from "../../../../base/errors";
import { complete } from "../../../../i18n/ru/mode/performer/complete";
import type { PickedPhoto } from "../../../../platform/pictures/photoPicker.types";
import { deleteOfflineMedia, persistOfflineMedia } from "../../../../session/offlineMedia";
import { type PhotoKeys, PhotoKeysField } from "../../../shared/photos/PhotoKeysField";
import { discardProofPhotos } from "../../../shared/task/proofPhoto";
import { noted } from "./reportDraft";

/** Uploaded photos have such keys; any other is the address of a copy on this device. */
export const isUploaded = (key: string): boolean => key.startsWith("tasks/");

type Props = PhotoKeys & { taskId: string };

/** Photos of the result. Without a network they stay on the device and go up with the report. */
export function CompletionPhotoUploader({ taskId, ...photos }: Props) {
  const { mutateAsync: presign } = useCompletionPhotoPresign(taskId);
  const send = (photo: PickedPhoto) =>
    putPhoto(photo, (mimeType) => presign({ purpose: "completion", mimeType }));
  return (
    <PhotoKeysField
      {...photos}
      texts={complete}
      name="CompletionPhotoUploader"
      testPrefix="perf-complete-photo"
      keepExif
      isKept
      upload={async (photo) => {
        const copy = await persistOfflineMedia(photo.uri);
        try {
          const key = await noted(taskId, copy, send(photo));
          void deleteOfflineMedia(copy);
          return { key, uri: photo.uri };
        } catch (failure) {
          if (failure instanceof NetworkError) return { key: copy, uri: copy };
          void deleteOfflineMedia(copy);
          throw failure;
        }
      }}
      onRemoved={(key) => !isUploaded(key) && discardProofPhotos([key])}
    />
  );
}

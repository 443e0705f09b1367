import { useCompletionPhotoPresign } from "#/api/taskMutations";
import { complete } from "#/i18n/ru/mode/performer/complete";
import { type PhotoKeys, PhotoKeysField } from "#/screens/shared/photos/PhotoKeysField";
import { discardProofPhotos } from "#/screens/shared/photos/proofPhoto";
import { isUploaded } from "./reportDraft";

type Props = PhotoKeys & { taskId: string };

/** Photos of the result. Without a network they stay on the device and go up with the report. */
export function CompletionPhotoUploader({ taskId, ...photos }: Props) {
  const { mutateAsync: presign } = useCompletionPhotoPresign(taskId);
  return (
    <PhotoKeysField
      {...photos}
      texts={complete}
      name="CompletionPhotoUploader"
      testPrefix="perf-complete-photo"
      keepExif
      isForSeries
      isSentLater
      presign={(mimeType) => presign({ purpose: "completion", mimeType })}
      onRemoved={(key) => !isUploaded(key) && discardProofPhotos([key])}
    />
  );
}

import { useCompletionPhotoPresign } from "../../../../api/taskMutations";
import { uploadPresigned } from "../../../../api/uploadPresigned";
import { NetworkError } from "../../../../base/errors";
import { complete } from "../../../../i18n/ru/mode/performer/complete";
import { files } from "../../../../platform/storage/files";
import { persistOfflineMedia } from "../../../../session/offlineMedia";
import { type PhotoKeys, PhotoKeysField } from "../../../shared/photos/PhotoKeysField";
import { discardProofPhotos } from "../../../shared/task/proofPhoto";

/** Uploaded photos have such keys; any other is the address of a copy on this device. */
export const isUploaded = (key: string): boolean => key.startsWith("tasks/");

const typeOf = (mimeType: string) =>
  mimeType === "image/png" || mimeType === "image/webp" ? mimeType : "image/jpeg";

type Props = PhotoKeys & {
  taskId: string;
  /** Told true when a photo sets out, and false when it has arrived or stays here. */
  onUploading: (isUploading: boolean) => void;
};

/** Photos of the result. Without a network they stay on the device and go up with the report. */
export function CompletionPhotoUploader({ taskId, onUploading, ...photos }: Props) {
  const { mutateAsync: presign } = useCompletionPhotoPresign(taskId);
  const send = async (uri: string, mimeType: string): Promise<string> => {
    const contentType = typeOf(mimeType);
    const slot = await presign({ purpose: "completion", mimeType: contentType });
    const body = await files.read(uri);
    const { uploadUrl, uploadHeaders: headers } = slot;
    await uploadPresigned({ uploadUrl, body, contentType, headers });
    return slot.s3Key;
  };
  return (
    <PhotoKeysField
      {...photos}
      texts={complete}
      name="CompletionPhotoUploader"
      testPrefix="perf-complete-photo"
      keepExif
      upload={async ({ uri, mimeType }) => {
        onUploading(true);
        try {
          return { key: await send(uri, mimeType), uri };
        } catch (failure) {
          if (!(failure instanceof NetworkError)) throw failure;
          const copy = await persistOfflineMedia(uri);
          return { key: copy, uri: copy };
        } finally {
          onUploading(false);
        }
      }}
      onRemoved={(key) => !isUploaded(key) && discardProofPhotos([key])}
    />
  );
}

import { useDisputePhotoPresign } from "../../../api/disputes";
import { uploadPresigned } from "../../../api/uploadPresigned";
import { files } from "../../../platform/storage/files";

const typeOf = (mimeType: string | undefined) =>
  mimeType === "image/png" || mimeType === "image/webp" ? mimeType : "image/jpeg";

/** Uploads a photo of this device as evidence and gives its storage key. Failures reach the caller. */
export function useDisputePhotoUpload(taskId: string) {
  const presign = useDisputePhotoPresign(taskId);
  const upload = async (uri: string, mimeType?: string): Promise<string> => {
    const contentType = typeOf(mimeType);
    const { uploadUrl, uploadHeaders, s3Key } = await presign.mutateAsync({
      mimeType: contentType,
    });
    const body = await files.read(uri);
    await uploadPresigned({ uploadUrl, body, contentType, headers: uploadHeaders });
    return s3Key;
  };
  return { upload };
}

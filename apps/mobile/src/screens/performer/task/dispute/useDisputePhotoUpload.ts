import { useDisputePhotoPresign } from "#/api/disputes";
import { putPhoto } from "#/api/request/putFile";

/** Uploads a photo as evidence and gives its storage key. Failures reach the caller. */
export function useDisputePhotoUpload(taskId: string) {
  const { mutateAsync: presign } = useDisputePhotoPresign(taskId);
  const upload = (uri: string, mimeType?: string): Promise<string> =>
    putPhoto({ uri, mimeType }, (type) => presign({ mimeType: type }));
  return { upload };
}

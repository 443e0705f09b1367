import { putPhoto } from "../../../api/putFile";
import { useBriefPhotoPresign } from "../../../api/taskMutations";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { useFormPhoto } from "../../shared/photos/formPhotos";
import { addBriefPhoto } from "./briefPhotos";
import { useCustCreateDraft, watchCustCreateDraft } from "./draft";

/** The draft's name among the forms that wait for their photos. */
export const useTaskForm = (): string => useCustCreateDraft(({ draftId }) => `new task ${draftId}`);

/** Brings a photo to the marketplace and then into the draft: to a route point, or the task itself. */
export function useBriefPhotoUpload(pointKey: string | undefined) {
  const { mutateAsync: presign } = useBriefPhotoPresign();
  const bring = async (photo: PickedPhoto) => {
    // The form may be cleared, and the next task begun, before the photo has arrived.
    const isSameDraft = watchCustCreateDraft();
    const key = await putPhoto(photo, (mimeType) => presign({ purpose: "brief", mimeType }));
    if (isSameDraft()) addBriefPhoto(pointKey, key, photo.uri);
  };
  return useFormPhoto(useTaskForm(), bring, pointKey).mutateAsync;
}

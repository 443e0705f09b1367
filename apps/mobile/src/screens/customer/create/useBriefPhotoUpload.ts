import { useIsMutating, useMutation } from "@tanstack/react-query";
import { useBriefPhotoPresign } from "../../../api/taskMutations";
import { uploadPhoto } from "../../../api/uploadPhoto";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { addBriefPhoto } from "./briefPhotos";
import { watchCustCreateDraft } from "./draft";

const mutationKey = ["brief photo"];

/** Brings a photo to the marketplace and then into the draft: to a route point, or the task itself. */
export function useBriefPhotoUpload(pointKey: string | undefined) {
  const { mutateAsync: presign } = useBriefPhotoPresign();
  const { mutateAsync } = useMutation({
    mutationKey,
    mutationFn: async (photo: PickedPhoto) => {
      // The form may be cleared, and the next task begun, before the photo has arrived.
      const isSameDraft = watchCustCreateDraft();
      const key = await uploadPhoto(photo, (mimeType) => presign({ purpose: "brief", mimeType }));
      if (isSameDraft()) addBriefPhoto(pointKey, key, photo.uri);
    },
  });
  return mutateAsync;
}

/** A task that is published now would lack the photo for good. */
export const useIsPhotoOnItsWay = (): boolean => useIsMutating({ mutationKey }) > 0;

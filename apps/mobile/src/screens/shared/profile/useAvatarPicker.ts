import { useIsAvatarUploading, useUploadAvatar } from "#/api/avatar";
import { common } from "#/i18n/ru/common";
import { profile } from "#/i18n/ru/mode/customer/profile";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { discardFile } from "#/platform/storage/discardFile";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { portrait, useFramedPhoto } from "../camera/useFramedPhoto";
import { pickPhoto, shrinkPhoto } from "../photos/pickPhoto";
import { useRecoveredPhoto } from "../photos/useRecoveredPhoto";

const { title, camera, gallery: library } = common.avatar_source;
const texts = { title, camera, library };
const wish = { place: "avatar" };

/** Lets the user change their own photo, by a selfie or from the gallery. */
export function useAvatarPicker() {
  const { mutateAsync: upload } = useUploadAvatar();
  const isUploading = useIsAvatarUploading();
  const userId = useAuthStore(({ user }) => user?.id);

  const send = async ({ uri, mimeType }: PickedPhoto) => {
    const contentType = mimeType === "image/png" ? "image/png" : "image/jpeg";
    await upload({ uri, contentType }).finally(() => discardFile(uri));
  };
  const orTell = (sending: Promise<void>) =>
    sending.catch(() => {
      // If somebody else has signed in meanwhile, the photo isn't theirs.
      if (useAuthStore.getState().user?.id !== userId) return;
      AppDialog.alert(common.error, profile.avatar_failed);
    });

  const selfie = useFramedPhoto(portrait, (uri) =>
    orTell(
      shrinkPhoto(uri)
        .finally(() => discardFile(uri))
        .then(send),
    ),
  );
  useRecoveredPhoto(wish, (photo) => void orTell(send(photo)));
  const ask = async () => {
    const photo = await pickPhoto({ ...wish, texts, openCamera: selfie.take });
    if (photo) await send(photo);
  };
  return { pick: () => void orTell(ask()), uploading: isUploading || selfie.isBusy };
}

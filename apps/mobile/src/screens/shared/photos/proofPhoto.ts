import { create } from "#/i18n/ru/mode/customer/create";
import { deleteOfflineMedia, persistOfflineMedia } from "#/session/offlineMedia";
import { useOutbox } from "#/session/outbox";
import { mediaCopiesOf } from "#/session/outboxItem";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { takePhoto } from "./pickPhoto";
import { useRecoveredPhoto } from "./useRecoveredPhoto";

/* Photos that prove what happened on the way. They are sent later if there is no network. */

export const MAX_PROOF_PHOTOS = 5;

type Proof = {
  /** What the photo is for: `useRecoveredProof` finds it by this. */
  place: string;
  part?: string;
  /** The dialog that tells of a failure. */
  title: string;
  text: string;
};

/**
 * Takes a photo and returns the address of its copy on the device. Null if there is none: a failure
 * was shown to the user, or they changed their mind.
 */
export async function takeProofPhoto({ title, text, ...place }: Proof): Promise<string | null> {
  try {
    const onCameraRefused = () => AppDialog.alert(title, create.photos_camera_denied);
    const photo = await takePhoto({ ...place, keepExif: true, onCameraRefused });
    if (!photo) return null;
    const copy = await persistOfflineMedia(photo.uri);
    if (copy !== photo.uri) return copy;
  } catch (error) {
    console.warn("[proof-photo] not taken:", error);
  }
  AppDialog.alert(title, text);
  return null;
}

/** Hands over a photo that was taken when Android ended the application behind the camera. */
export const useRecoveredProof = (
  place: string,
  onPhoto: (uri: string, part?: string) => void,
): void =>
  useRecoveredPhoto({ place, keepExif: true }, (photo, part) => {
    void persistOfflineMedia(photo.uri).then((copy) => onPhoto(copy, part));
  });

/** Deletes copies that aren't needed any more, except those that the outbox still has to send. */
export function discardProofPhotos(uris: readonly string[]): void {
  const waiting = new Set(useOutbox.getState().items.flatMap(mediaCopiesOf));
  for (const uri of uris) {
    if (!waiting.has(uri)) void deleteOfflineMedia(uri);
  }
}

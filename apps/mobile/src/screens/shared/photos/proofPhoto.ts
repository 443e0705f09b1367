import { create } from "#/i18n/ru/mode/customer/create";
import { deleteOfflineMedia, persistOfflineMedia } from "#/session/offlineMedia";
import { useOutbox } from "#/session/outbox";
import { mediaCopiesOf } from "#/session/outboxItem";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { takePhoto } from "./pickPhoto";
import { useRecoveredPhoto } from "./useRecoveredPhoto";

/* Photos that prove what happened on the way. They are taken without a network and sent later. */

export const MAX_PROOF_PHOTOS = 5;

type Proof = {
  /** What it is for, and what to say when there is none. */
  place: string;
  part?: string;
  title: string;
  text: string;
};

/**
 * Takes one with the camera and gives the address of the device's own copy. Null when there is none;
 * a failure is told, a change of mind isn't.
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

/** Hands over the copy of a photo that was taken when Android ended the application meanwhile. */
export const useRecoveredProof = (
  place: string,
  onPhoto: (uri: string, part?: string) => void,
): void =>
  useRecoveredPhoto({ place, keepExif: true }, (photo, part) => {
    void persistOfflineMedia(photo.uri).then((copy) => onPhoto(copy, part));
  });

/** Deletes copies that nobody needs any more; those that wait in the outbox belong to it. */
export function discardProofPhotos(uris: readonly string[]): void {
  const waiting = new Set(useOutbox.getState().items.flatMap(mediaCopiesOf));
  for (const uri of uris) {
    if (!waiting.has(uri)) void deleteOfflineMedia(uri);
  }
}

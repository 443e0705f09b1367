import { useEffect, useEffectEvent } from "react";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { photoPlace } from "./photoPlace";
import { type PhotoWish, recoverPhoto } from "./pickPhoto";

/**
 * Hands over the photo that was taken for this place when Android ended the application while the
 * camera was open.
 */
export function useRecoveredPhoto(
  wish: PhotoWish,
  onPhoto: (photo: PickedPhoto, part?: string) => void,
): void {
  const recover = useEffectEvent(async () => {
    const noted = photoPlace.claim(wish.place);
    if (!noted) return;
    const photo = await recoverPhoto(wish).catch(() => null);
    if (photo) onPhoto(photo, noted.part);
  });
  useEffect(() => void recover(), []);
}

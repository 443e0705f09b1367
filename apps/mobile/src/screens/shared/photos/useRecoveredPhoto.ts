import { useEffect, useEffectEvent } from "react";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { photoPlace } from "./photoPlace";
import { type PhotoWish, recoverPhoto } from "./pickPhoto";

/**
 * Hands over the photo that was taken for this place when Android ended the application behind the
 * camera.
 */
export function useRecoveredPhoto(wish: PhotoWish, onPhoto: (photo: PickedPhoto) => void): void {
  const recover = useEffectEvent(async () => {
    if (!wish.place || !photoPlace.claim(wish.place)) return;
    const photo = await recoverPhoto(wish).catch(() => null);
    if (photo) onPhoto(photo);
  });
  useEffect(() => void recover(), []);
}

import { photoPicker } from "#/platform/pictures/photoPicker";
import { decodeQrPhoto } from "#/platform/qr/decodeQrPhoto";

/** Reads the codes in a photo from the gallery. Null if the user chose none. */
export async function pickQrPhoto(): Promise<string[] | null> {
  const photo = await photoPicker.choose({ maxSide: 1920, quality: 1 }).catch(() => {
    throw new Error("Не удалось открыть фото. Попробуйте выбрать другое изображение.");
  });
  if (!photo) return null;
  return decodeQrPhoto(photo.uri).catch(() => {
    throw new Error("Не удалось прочитать изображение.");
  });
}

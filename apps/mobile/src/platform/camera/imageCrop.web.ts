/*
 * Decodes a picture file and hands the chosen part to `keepPicture`; a null choice writes nothing.
 */
import { files } from "../storage/files";
import { keepPicture } from "./cameraPicture.web";
import type { CropImage } from "./imageCrop.types";

export const cropImage: CropImage = async (uri, choose) => {
  const picture = await createImageBitmap(new Blob([await files.read(uri)]));
  const crop = choose(picture);
  return crop && keepPicture(picture, crop);
};

import { files } from "../storage/files";
import type { DecodeQrPhoto } from "./codeScanner.types";
import { readCodes } from "./readCodes.web";

export const decodeQrPhoto: DecodeQrPhoto = async (uri) => {
  const picture = await createImageBitmap(new Blob([await files.read(uri)]));
  return readCodes(picture, picture);
};

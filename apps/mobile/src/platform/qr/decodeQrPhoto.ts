import { scanFromURLAsync } from "expo-camera";
import type { DecodeQrPhoto } from "./codeScanner.types";

export const decodeQrPhoto: DecodeQrPhoto = async (uri) =>
  (await scanFromURLAsync(uri, ["qr"])).map(({ data }) => data);

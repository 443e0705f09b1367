import {
  getPendingResultAsync,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from "expo-image-picker";
import { discardFile } from "../storage/discardFile";
import type { PhotoPicker, PhotoRequest } from "./photoPicker.types";
import { writePhoto } from "./writePhoto";

/** Asks for the original file: the library would write it anew without its place and time. */
const original: ImagePickerOptions = {
  mediaTypes: ["images"],
  quality: 1,
  preferredAssetRepresentationMode: Representation.Compatible,
};

async function photoOf({ assets }: Pick<ImagePickerResult, "assets">, request: PhotoRequest) {
  const [picture] = assets ?? [];
  if (!picture) return null;
  // The library's copy takes several megabytes and isn't needed any more.
  return writePhoto(picture, request).finally(() => discardFile(picture.uri));
}

export const photoPicker: PhotoPicker = {
  take: async (request) => photoOf(await launchCameraAsync(original), request),
  choose: async (request) => photoOf(await launchImageLibraryAsync(original), request),
  async recover(request) {
    const result = await getPendingResultAsync();
    return result && "assets" in result ? photoOf(result, request) : null;
  },
};

import {
  getPendingResultAsync,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
} from "expo-image-picker";
import type { PhotoPicker, PhotoRequest } from "./photoPicker.types";
import { writePhoto } from "./writePhoto";

/** The file as it was taken: the library would write it anew without its place and time. */
const original: ImagePickerOptions = {
  mediaTypes: ["images"],
  quality: 1,
  preferredAssetRepresentationMode: Representation.Compatible,
};

async function pick(
  open: (options: ImagePickerOptions) => Promise<ImagePickerResult>,
  request: PhotoRequest,
) {
  const [picture] = (await open(original)).assets ?? [];
  return picture ? writePhoto(picture, request) : null;
}

export const photoPicker: PhotoPicker = {
  take: (request) => pick(launchCameraAsync, request),
  choose: (request) => pick(launchImageLibraryAsync, request),
  async recover(request) {
    const result = await getPendingResultAsync();
    const [picture] = (result && "assets" in result && result.assets) || [];
    return picture ? writePhoto(picture, request) : null;
  },
};

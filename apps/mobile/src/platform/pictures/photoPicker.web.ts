import { pickFile } from "../storage/pickFile.web";
import type { PhotoPicker, PhotoRequest } from "./photoPicker.types";
import { writePhoto } from "./writePhoto";

async function pick(request: PhotoRequest, fromCamera: boolean) {
  const file = await pickFile("image/*", fromCamera);
  return file && writePhoto({ uri: URL.createObjectURL(file) }, request);
}

export const photoPicker: PhotoPicker = {
  take: (request) => pick(request, true),
  choose: (request) => pick(request, false),
  recover: async () => null,
};

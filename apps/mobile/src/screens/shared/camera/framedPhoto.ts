import type { CameraHandle, CameraSide, Photo } from "#/platform/camera/camera.types";
import { cropImage } from "#/platform/camera/imageCrop";
import type { Crop, Size } from "#/platform/camera/imageCrop.types";
import { discardFile } from "#/platform/storage/discardFile";
import { frameToCrop, mirrorCrop, turnCrop, uprightDims } from "./crop";
import type { Frame } from "./frames";

export type Framing = { frame: Frame; screen: Size; side: CameraSide };

/** Takes a photo and cuts out what was inside the frame. Returns the whole photo if that fails. */
export async function takeFramedPhoto(camera: CameraHandle, framing: Framing): Promise<string> {
  const photo = await camera.takePhoto();
  const cropped = await cropImage(photo.uri, (size) => chooseCrop(photo, size, framing)).catch(
    (error: unknown) => console.warn("[CameraCapture] the photo was not cropped", error),
  );
  if (!cropped) return photo.uri;
  discardFile(photo.uri);
  return cropped;
}

export function chooseCrop(photo: Photo, size: Size, { frame, screen, side }: Framing) {
  const { width: W, height: H } = screen;
  const upright = uprightDims(size.width, size.height, W, H);
  const isTurned = photo.turnsWithPhone && upright.width !== size.width;
  const taken = isTurned ? upright : size;
  const onPreview = frameToCrop(frame, W, H, taken.width, taken.height, photo.previewAspect);
  if (isTurned) return turnCrop(onPreview, upright);
  const crop: Crop = side === "front" ? mirrorCrop(onPreview, size.width) : onPreview;
  return crop.size.width > 0 && crop.size.height > 0 ? crop : null;
}

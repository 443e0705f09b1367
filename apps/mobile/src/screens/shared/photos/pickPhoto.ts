import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { ensureCameraPermission } from "#/platform/camera/cameraPermission";
import { photoPicker } from "#/platform/pictures/photoPicker";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { writePhoto } from "#/platform/pictures/writePhoto";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { type PhotoPlace, photoPlace } from "./photoPlace";

const size = { maxSide: 1280, quality: 0.8 };

/** `useRecoveredPhoto` finds the photo by this place if the application ends meanwhile. */
export type PhotoWish = PhotoPlace & {
  /** Keeps the place and time in the file, which make it a proof. */
  keepExif?: boolean;
  onCameraRefused?: () => void;
};

type Question = PhotoWish & {
  texts?: { title: string; camera: string; library: string };
  message?: string;
  /** Opens the application's own camera instead, which hands over its photo itself. */
  openCamera?: () => void;
};

const usualTexts = {
  title: create.photos_choose_source_title,
  camera: create.photos_source_camera,
  library: create.photos_source_library,
};

/**
 * Lets the user choose between camera and gallery, and gets the photo. Null if they changed their
 * mind or refused the camera. Throws if the system fails otherwise.
 */
export async function pickPhoto(question: Question): Promise<PickedPhoto | null> {
  const source = await askSource(question);
  if (source === "library") return getPhoto("choose", question);
  if (source !== "camera") return null;
  if (!question.openCamera) return takePhoto(question);
  question.openCamera();
  return null;
}

/** The same with the camera only. */
export async function takePhoto(wish: PhotoWish): Promise<PickedPhoto | null> {
  if (await ensureCameraPermission()) return getPhoto("take", wish);
  wish.onCameraRefused?.();
  return null;
}

async function getPhoto(way: "take" | "choose", { place, part, keepExif = false }: PhotoWish) {
  photoPlace.note({ place, part });
  try {
    return await photoPicker[way]({ ...size, keepExif });
  } finally {
    photoPlace.forget();
  }
}

/** The photo that was taken when the application ended meanwhile, if any. */
export const recoverPhoto = ({ keepExif = false }: PhotoWish): Promise<PickedPhoto | null> =>
  photoPicker.recover({ ...size, keepExif });

/** Makes a photo of the application's own camera as small as a picked one. */
export const shrinkPhoto = (uri: string): Promise<PickedPhoto> => writePhoto({ uri }, size);

const askSource = ({ texts = usualTexts, message }: Question) =>
  new Promise<"camera" | "library" | null>((resolve) => {
    const cancel = () => resolve(null);
    AppDialog.alert(
      texts.title,
      message,
      [
        { text: texts.camera, onPress: () => resolve("camera") },
        { text: texts.library, onPress: () => resolve("library") },
        { text: common.cancel, style: "cancel", onPress: cancel },
      ],
      { cancelable: true, onDismiss: cancel },
    );
  });

import { common } from "../../../i18n/ru/common";
import { cameraPermission } from "../../../platform/camera/cameraPermission";
import { photoPicker } from "../../../platform/pictures/photoPicker";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { AppDialog } from "../../../ui/dialog/dialogStore";

const request = { maxSide: 1280, quality: 0.8 };

type Question = {
  texts: { attach_choose_title: string; attach_camera: string; attach_library: string };
  message?: string;
  onCameraRefused?: () => void;
};

/** Asks where a photo is to come from, and gets it. Null when there is none, without any failure. */
export function attachPhoto({ texts, message, onCameraRefused }: Question) {
  return new Promise<PickedPhoto | null>((resolve) => {
    const take = async () => {
      if (await cameraPermission.request()) return photoPicker.take(request);
      onCameraRefused?.();
      return null;
    };
    const cancel = () => resolve(null);
    AppDialog.alert(
      texts.attach_choose_title,
      message,
      [
        { text: texts.attach_camera, onPress: () => resolve(take()) },
        { text: texts.attach_library, onPress: () => resolve(photoPicker.choose(request)) },
        { text: common.cancel, style: "cancel", onPress: cancel },
      ],
      { cancelable: true, onDismiss: cancel },
    );
  });
}

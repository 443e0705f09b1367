import { common } from "../../../i18n/ru/common";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { lacksPhoto } from "./formPhotos";

/**
 * Nothing can be added to what was sent. Where a photo didn't arrive, maybe far out of sight, whoever
 * sends the form is asked first whether it goes without.
 */
export function sendWithoutLost(form: string, send: () => void): void {
  if (!lacksPhoto(form)) {
    send();
    return;
  }
  AppDialog.alert("Фото не загрузилось", "Отправить без него?", [
    { text: common.cancel, style: "cancel" },
    { text: "Отправить", onPress: send },
  ]);
}

import { common } from "#/i18n/ru/common";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { countLostPhotos } from "./formPhotos";

/**
 * Sends a form. If photos of it failed to upload, asks first whether to send it without them,
 * because nothing can be added later. `others` counts failed photos that aren't in `formPhotos`.
 */
export function sendWithoutLost(form: string, send: () => void, others = 0): void {
  const lost = countLostPhotos(form) + others;
  if (lost === 0) {
    send();
    return;
  }
  const [title, question] =
    lost === 1
      ? ["Фото не загрузилось", "Отправить без него?"]
      : [`Не загрузилось ${lost} фото`, "Отправить без них?"];
  AppDialog.alert(title, question, [
    { text: common.cancel, style: "cancel" },
    { text: "Отправить", onPress: send },
  ]);
}

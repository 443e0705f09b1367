import { common } from "#/i18n/ru/common";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { countLostPhotos } from "./formPhotos";

/**
 * Nothing can be added to what was sent. Where a photo didn't arrive, maybe far out of sight, whoever
 * sends the form is asked first whether it goes without. `others`: so many more that the form knows of.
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

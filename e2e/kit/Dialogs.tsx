/*
 * Opens dialogs of several shapes through `AppDialog.alert`: a question with a destructive answer,
 * a choice of sources, a notice with one button, and two alerts asked for in a single press. The
 * handlers made by `say` put a word into `last`, and the text below the buttons shows it, so the
 * outcome can be read from the page. `AppDialogHost` stands beside the samples, outside their
 * scroll view.
 */
import { useState } from "react";
import { AppDialogHost } from "#/ui/dialog/AppDialogHost";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { Samples } from "./Sample";

export function Dialogs() {
  const [last, setLast] = useState("");
  // Returns a handler and stores nothing by itself, so `onPress: say("селфи")` may be written
  // during render; the state changes when the button is pressed.
  const say = (text: string) => () => setLast(text);
  return (
    <>
      <Samples>
        <Button
          label="Вопрос"
          variant="secondary"
          onPress={() =>
            AppDialog.alert(
              "Отменить задачу?",
              "Исполнитель уже в пути. Отмена отразится на вашем рейтинге.",
              [
                { text: "Не отменять", style: "cancel", onPress: say("оставлена") },
                { text: "Отменить", style: "destructive", onPress: say("отменена") },
              ],
              { cancelable: true, onDismiss: say("закрыт") },
            )
          }
        />
        <Button
          label="Выбор"
          variant="secondary"
          onPress={() =>
            AppDialog.alert("Фото профиля", undefined, [
              { text: "Сделать селфи", onPress: say("селфи") },
              { text: "Выбрать из галереи", onPress: say("галерея") },
              { text: "Отмена", style: "cancel", variant: "ghost" },
            ])
          }
        />
        <Button
          label="Правило"
          variant="secondary"
          onPress={() =>
            AppDialog.alert("Телефон исполнителя", "Звоните только по задаче.", [
              { text: "Понятно" },
            ])
          }
        />
        <Button
          label="Два подряд"
          variant="secondary"
          onPress={() => {
            // The second alert follows at once, without waiting for an answer to this one. The
            // buttons here have no handlers, so `last` keeps its old word until «Принимаю» is
            // pressed in the other dialog.
            AppDialog.alert("Нет доступа к геопозиции", undefined, [
              { text: "Позже", style: "cancel" },
              { text: "Открыть настройки" },
            ]);
            AppDialog.alert(
              "Условия",
              "Длинный текст прокручивается внутри карточки. ".repeat(40),
              [{ text: "Принимаю", onPress: say("приняты") }],
            );
          }}
        />
        <Text>{last}</Text>
      </Samples>
      <AppDialogHost />
    </>
  );
}

import { useNavigation } from "@react-navigation/native";
import { useWaybillDraft } from "#/api/waybill";
import { ApiError } from "#/base/errors";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { task_route } from "#/i18n/ru/task_route";
import { useWaybillViewer } from "#/screens/shared/documents/useWaybillViewer";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useOneRun } from "#/ui/form/useOneRun";
import type { Gate } from "./gates";
import type { TaskRequest } from "./request";
import { validateWaybillDraft } from "./waybillDraft";

const REFUSED =
  "Не удалось проверить данные накладной. Проверьте дату, цену и поля точек маршрута; если они заполнены, обновите приложение или обратитесь в поддержку.";

type Options = {
  gates: () => Gate[];
  /** Called only when nothing is missing. */
  request: () => TaskRequest;
  goTo: (gate: Gate) => void;
};

/** Shows the waybill that the task would have. */
export function useWaybillPreview({ gates, request, goTo }: Options) {
  const navigation = useNavigation();
  const viewer = useWaybillViewer("Черновик");
  const { mutateAsync } = useWaybillDraft();
  const { busy, run } = useOneRun();

  const explain = (missing: readonly Gate[], introduction: string[] = []) => {
    const messages = new Set(missing.map(({ message }) => message));
    const lead = () => missing[0] && goTo(missing[0]);
    AppDialog.alert(task_route.waybill, [...introduction, ...messages].join("\n\n"), [
      { text: "К заполнению", onPress: lead },
    ]);
  };

  const open = async () => {
    const standing = gates();
    if (standing.length > 0) {
      explain(standing, ["Чтобы посмотреть накладную, заполните поля:"]);
      return;
    }
    const draft = validateWaybillDraft(request());
    if (!draft.success) {
      explain(draft.gates);
      return;
    }
    try {
      const document = await mutateAsync(draft.data);
      // The customer may have left the form while the waybill was being made.
      if (navigation.isFocused()) viewer.open(document);
    } catch (failure) {
      if (!navigation.isFocused()) return;
      const refused = failure instanceof ApiError && failure.code === "VALIDATION_ERROR";
      AppDialog.alert(task_route.waybill, refused ? REFUSED : apiErrorMessage(failure));
    }
  };

  return { open: () => run(open), isOpening: busy };
}

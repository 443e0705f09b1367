/*
 * Repeats an ended task: asks for a confirmation, has the brief photos duplicated on the server,
 * fills the creation draft from the task and opens the form. The draft is left alone until
 * `openForm`, so cancelling a dialog loses nothing. `isPending` covers the duplication of the
 * photos, not the dialogs.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useCategoryRequiresIp } from "#/api/categories";
import { useDuplicateBriefPhotos } from "#/api/taskMutations";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { done } from "#/i18n/ru/mode/customer/done";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { isCustCreateDraftBegun, useCustCreateDraft } from "../../create/draft";
import { draftFromTask } from "./draftFromTask";

/** Only the first point's address is copied from a route. */
const CARGO_CONFIRM =
  "Адрес первой точки и цена скопируются. Остальной маршрут, груз и время укажете заново.";
const REPLACES_DRAFT = "Задача, которую вы уже начали заполнять, заменится этой.";

/** Copies this task into the form of a new one. */
export function useRepeatTask(task: TaskCustomerView) {
  const navigation = useStack<CustomerStackParams>();
  const { mutate, isPending } = useDuplicateBriefPhotos();
  const isCargo = useCategoryRequiresIp(task.category, task.subcategoryId);

  // The draft is filled before the navigation, so the form finds it ready when it opens. Called
  // without photos, it fills in an empty list, not the keys of the old task.
  const openForm = (photos: Parameters<typeof draftFromTask>[1] = []) => {
    useCustCreateDraft.getState().prefillFromTask(draftFromTask(task, photos));
    navigation.navigate("CustCreate");
  };
  const repeat = () => {
    // A task without photos needs no request and opens the form at once.
    if (task.briefPhotos.length === 0) return openForm();
    mutate(
      { keys: task.briefPhotos },
      {
        // If the customer has left this screen, they may be filling in another task by now.
        onSuccess: ({ items }) => navigation.isFocused() && openForm(items),
        // Failing to copy the photos doesn't end the repeat: the customer may go on without them.
        onError: (error) =>
          AppDialog.alert(done.repeat_error_title, apiErrorMessage(error), [
            { text: common.cancel, style: "cancel" },
            { text: done.repeat_continue_without_photos, onPress: () => openForm() },
          ]),
      },
    );
  };
  const ask = () => {
    // Checked at the tap, not at render, so a draft begun in the meantime is noticed. The warning
    // goes on a line of its own below the question.
    const loss = isCustCreateDraftBegun() ? `\n${REPLACES_DRAFT}` : "";
    const text = isCargo ? CARGO_CONFIRM : done.repeat_confirm_body;
    AppDialog.alert(done.repeat_confirm_title, text + loss, [
      { text: common.cancel, style: "cancel" },
      { text: done.repeat_btn, onPress: repeat },
    ]);
  };
  return { ask, isPending };
}

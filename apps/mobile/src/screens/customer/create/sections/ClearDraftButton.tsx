/*
 * Offers to empty the draft, after a confirmation, and renders nothing while the draft isn't
 * dirty. The button subscribes to that one flag, so it leaves the form again once a reset makes
 * the draft clean.
 */
import { common } from "#/i18n/ru/common";
import { create } from "#/i18n/ru/mode/customer/create";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { isCustCreateDraftDirty, useCustCreateDraft } from "../draft";

/** Shown as soon as there is something to clear. */
export function ClearDraftButton({ disabled }: { disabled: boolean }) {
  const isDirty = useCustCreateDraft(isCustCreateDraftDirty);
  if (!isDirty) return null;

  // Runs from the dialog's destructive button; cancelling has no handler and leaves the draft
  // alone.
  const clear = () => useCustCreateDraft.getState().reset();
  const confirm = () =>
    AppDialog.alert(create.clear_draft_confirm_title, create.clear_draft_confirm_message, [
      { text: common.cancel, style: "cancel" },
      { text: create.clear_draft_confirm_ok, style: "destructive", onPress: clear },
    ]);
  return (
    <Button
      label={create.clear_draft_label}
      variant="ghost"
      disabled={disabled}
      onPress={confirm}
      testID="cust-create-clear-draft"
    />
  );
}

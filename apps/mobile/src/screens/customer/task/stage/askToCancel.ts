import { common } from "#/i18n/ru/common";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { AppDialog } from "#/ui/dialog/dialogStore";

/** Says what happens to the money before a task is cancelled. */
export const askToCancel = (message: string, cancel: () => void): void =>
  AppDialog.alert(waiting.cancel_confirm_title, message, [
    { text: common.cancel, style: "cancel" },
    { text: waiting.cancel_yes, style: "destructive", onPress: cancel },
  ]);

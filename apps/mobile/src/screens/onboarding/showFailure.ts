/*
 * Turns a failure of unknown type into readable text and shows it in an alert.
 */
import { apiErrorMessage } from "../../i18n/apiErrorMessage";
import { ruStrings } from "../../i18n/ruStrings";
import { AppDialog } from "../../ui/dialog/dialogStore";

export const showFailure = (failure: unknown): void =>
  AppDialog.alert(ruStrings.common.error, apiErrorMessage(failure));

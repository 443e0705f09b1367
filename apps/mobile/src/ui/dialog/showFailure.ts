/*
 * Tells a failure in a dialog with the one default button.
 */
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { common } from "#/i18n/ru/common";
import { AppDialog } from "./dialogStore";

export const showFailure = (failure: unknown): void =>
  AppDialog.alert(common.error, apiErrorMessage(failure));

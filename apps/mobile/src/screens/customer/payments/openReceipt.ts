import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { openInOtherApp } from "#/platform/system/openLink";
import { AppDialog } from "#/ui/dialog/dialogStore";

export const isSafeLink = (address: string | null | undefined): address is string =>
  address?.startsWith("https://") ?? false;

/** Opens a receipt on the site of the tax service or the cash register. */
export const openReceipt = (address: string): void =>
  void openInOtherApp(address).catch(tellFailure);

export const tellFailure = (failure: unknown): void =>
  AppDialog.alert(texts.title, apiErrorMessage(failure));

import { payout_detail } from "#/i18n/ru/mode/performer/payout_detail";
import { openInOtherApp } from "#/platform/system/openLink";
import { AppDialog } from "#/ui/dialog/dialogStore";

export const openReceipt = (url: string): void =>
  void openInOtherApp(url).catch((error: unknown) => {
    console.warn("[PerformerPayoutDetailScreen] receipt open failed", { error: String(error) });
    AppDialog.alert(payout_detail.npd_chek.open_error);
  });

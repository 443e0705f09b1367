import { common } from "#/i18n/ru/common";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useOneRun } from "#/ui/form/useOneRun";
import { shareWaybill } from "./shareWaybill";

/** Shares a document when the user asks for it, and tells them when that fails. */
export function useShare(file: string | undefined, title: string, failedText: string) {
  const { busy, run } = useOneRun();
  const share = () =>
    run(async () => {
      await shareWaybill(file ?? "", title).catch(() => AppDialog.alert(common.error, failedText));
    });
  return { busy, share };
}

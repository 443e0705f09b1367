import { waybill_viewer } from "#/i18n/ru/waybill_viewer";
import type { WorkingParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { ensureCachedMedia, renewCachedMedia } from "#/session/mediaCache";
import { HeaderButton } from "#/ui/kit/HeaderButton";
import { DocumentViewer } from "./DocumentViewer";
import { useFoundFile } from "./useFoundFile";
import { useShare } from "./useShare";
import { isWebAddress } from "./useWaybillViewer";

export function WaybillViewerScreen() {
  const params = useParams("Waybill");
  // The key makes another document begin at its first page.
  return <WaybillViewer key={params.document.downloadUrl} {...params} />;
}

function WaybillViewer({ document, title }: WorkingParams["Waybill"]) {
  const found = useFoundFile(({ isAgain }) => findWaybill(document, isAgain));
  const { busy, share } = useShare(found.file, waybill_viewer.share, waybill_viewer.share_error);
  return (
    <DocumentViewer
      title={title}
      document={found}
      loadingText="Загружаем накладную…"
      failedText="Не удалось открыть накладную. Проверьте соединение и попробуйте снова."
      share={
        <HeaderButton
          icon="share-2"
          label={waybill_viewer.share}
          disabled={!found.file}
          busy={busy}
          onPress={share}
          testID="waybill-share"
        />
      }
      backTestID="waybill-close"
    />
  );
}

type Waybill = WorkingParams["Waybill"]["document"];

/** The file stays on the device: the road police may ask for it where there is no network. */
async function findWaybill({ downloadUrl, localUri }: Waybill, isAgain: boolean): Promise<string> {
  if (!isWebAddress(downloadUrl)) throw new Error("Not a web address");
  const renewed = isAgain ? await renewCachedMedia(downloadUrl) : null;
  const file = renewed ?? localUri ?? (await ensureCachedMedia(downloadUrl));
  if (!file?.startsWith("file://")) throw new Error("No file of this device");
  return file;
}

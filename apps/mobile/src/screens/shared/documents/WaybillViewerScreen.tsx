import { useParams } from "../../../navigation/useParams";
import { useGoBack } from "../../../ui/kit/useGoBack";
import { WaybillViewer } from "./WaybillViewer";

export function WaybillViewerScreen() {
  const goBack = useGoBack();
  const { document, title } = useParams("Waybill");
  // Another document begins with its own first page.
  return (
    <WaybillViewer key={document.downloadUrl} document={document} title={title} onClose={goBack} />
  );
}

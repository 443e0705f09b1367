/*
 * Joins the waybill viewer to navigation: the route's parameters supply the document and its
 * title, and closing the viewer goes back one screen.
 */
import { useNavigation } from "@react-navigation/native";
import { useParams } from "../../../navigation/useParams";
import { WaybillViewer } from "./WaybillViewer";

export function WaybillViewerScreen() {
  const navigation = useNavigation();
  const { document, title } = useParams("Waybill");
  // Another document begins with its own first page.
  return (
    <WaybillViewer
      key={document.downloadUrl}
      document={document}
      title={title}
      onClose={navigation.goBack}
    />
  );
}

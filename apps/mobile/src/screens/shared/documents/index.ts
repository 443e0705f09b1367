export { ServiceActsScreen } from "./acts/ServiceActsScreen";
export { BusinessDocumentScreen } from "./BusinessDocumentScreen";
export { WaybillViewerScreen } from "./WaybillViewerScreen";

export { WaybillViewerScreen } from "./WaybillViewerScreen";

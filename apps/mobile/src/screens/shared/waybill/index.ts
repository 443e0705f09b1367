import { standIn } from "../../../navigation/standIn";

export const WaybillViewerScreen = standIn();

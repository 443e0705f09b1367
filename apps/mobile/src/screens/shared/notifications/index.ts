import { standIn } from "../../../navigation/standIn";

export { NotificationsScreen } from "./NotificationsScreen";
export const StaffNotificationsScreen = standIn();
export const QuorvelScanScreen = standIn();

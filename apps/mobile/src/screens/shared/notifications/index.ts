export { NotificationsScreen } from "./NotificationsScreen";
export { QuorvelScanScreen } from "./QuorvelScanScreen";
export { StaffNotificationsScreen } from "./StaffNotificationsScreen";

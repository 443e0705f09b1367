export { QuorvelScanScreen } from "./QuorvelScanScreen";
export { StaffNotificationsScreen } from "./StaffNotificationsScreen";

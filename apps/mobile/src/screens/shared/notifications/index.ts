import { shared } from "../../../i18n/ru/mode/shared";
import { standIn } from "../../../navigation/standIn";

export const NotificationsScreen = standIn(shared.notifications.title);
export const StaffNotificationsScreen = standIn();
export const QuorvelScanScreen = standIn();

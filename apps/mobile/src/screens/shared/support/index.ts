import { support } from "../../../i18n/ru/support";
import { standIn } from "../../../navigation/standIn";

export { SupportCreateScreen } from "./SupportCreateScreen";
export { SupportListScreen } from "./SupportListScreen";
export const SupportChatScreen = standIn(support.list.title);

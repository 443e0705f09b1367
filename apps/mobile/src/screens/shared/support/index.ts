import { support } from "../../../i18n/ru/support";
import { standIn } from "../../../navigation/standIn";

export const SupportListScreen = standIn(support.list.title);
export const SupportCreateScreen = standIn(support.create.title);
export const SupportChatScreen = standIn(support.list.title);

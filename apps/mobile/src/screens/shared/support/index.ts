export { SupportChatScreen } from "./SupportChatScreen";
export { SupportCreateScreen } from "./SupportCreateScreen";
export { SupportListScreen } from "./SupportListScreen";

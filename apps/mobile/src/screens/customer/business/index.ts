export { CustomerBusinessScreen } from "./CustomerBusinessScreen";
export { CustomerManualIdentityScreen } from "./moderator/ManualBusinessIdentityScreen";

export { CustomerProfileScreen } from "./CustomerProfileScreen";
export { CustomerProfileStatusScreen } from "./CustomerProfileStatusScreen";

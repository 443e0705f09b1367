export { CustomerHomeScreen } from "./CustomerHomeScreen";

export { PerformerProfileScreen } from "./PerformerProfileScreen";
export { PerformerProfileStatusScreen } from "./PerformerProfileStatusScreen";

export { PerformerWalletScreen } from "./PerformerWalletScreen";

export { CustCreateScreen } from "./CustCreateScreen";
export { MapAddrPickerScreen } from "./MapAddrPickerScreen";

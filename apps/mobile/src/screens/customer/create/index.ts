import { create } from "../../../i18n/ru/mode/customer/create";
import { standIn } from "../../../navigation/standIn";

export { MapAddrPickerScreen } from "./MapAddrPickerScreen";

export const CustCreateScreen = standIn(create.title);

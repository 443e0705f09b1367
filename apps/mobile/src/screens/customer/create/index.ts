import { create } from "../../../i18n/ru/mode/customer/create";
import { map_addr } from "../../../i18n/ru/mode/customer/map_addr";
import { standIn } from "../../../navigation/standIn";

export const CustCreateScreen = standIn(create.title);
export const MapAddrPickerScreen = standIn(map_addr.title);

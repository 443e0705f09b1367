import { shifts } from "../../../i18n/ru/mode/performer/shifts";
import { homeStandIn } from "../../../navigation/standIn";

export const PerformerShiftsScreen = homeStandIn(shifts.title);

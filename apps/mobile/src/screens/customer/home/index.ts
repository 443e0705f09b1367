import { customer } from "../../../i18n/ru/mode/customer";
import { homeStandIn } from "../../../navigation/standIn";

export const CustomerHomeScreen = homeStandIn(customer.home_title);

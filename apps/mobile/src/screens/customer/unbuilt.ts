import { business_identity } from "../../i18n/ru/business_identity";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export { CustomerBusinessScreen } from "./businessStandIn";
export const CustomerManualIdentityScreen = standIn(business_identity.title);

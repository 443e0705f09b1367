import { business_identity } from "../../i18n/ru/business_identity";
import { documents } from "../../i18n/ru/mode/customer/documents";
import { payments } from "../../i18n/ru/mode/customer/payments";
import { standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const CustomerPaymentsScreen = standIn(payments.title);
export const CustomerPaymentDetailScreen = standIn(payments.detail_title);
export const CustomerDocumentsScreen = standIn(documents.title);
export { CustomerBusinessScreen } from "./businessStandIn";
export const CustomerManualIdentityScreen = standIn(business_identity.title);

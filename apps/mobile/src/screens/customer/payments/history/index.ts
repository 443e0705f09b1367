export { CustomerPaymentDetailScreen } from "./CustomerPaymentDetailScreen";
export { CustomerPaymentsScreen } from "./CustomerPaymentsScreen";

import { dispute_open } from "../../../i18n/ru/mode/customer/dispute_open";
import { dispute_view } from "../../../i18n/ru/mode/customer/dispute_view";
import { done } from "../../../i18n/ru/mode/customer/done";
import { rate } from "../../../i18n/ru/mode/customer/rate";
import { review } from "../../../i18n/ru/mode/customer/review";
import { standIn } from "../../../navigation/standIn";

export { CustAcceptedScreen } from "./active/CustAcceptedScreen";
export { CustInProgressScreen } from "./active/CustInProgressScreen";
export { CustWaitingScreen } from "./waiting/CustWaitingScreen";

export const CustReviewScreen = standIn(review.title);
export const CustRateScreen = standIn(rate.title);
export const CustDoneScreen = standIn(done.title);
export const CustDisputeOpenScreen = standIn(dispute_open.title);
export const CustDisputeViewScreen = standIn(dispute_view.title);

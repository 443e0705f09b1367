import { accepted } from "../../../i18n/ru/mode/customer/accepted";
import { dispute_open } from "../../../i18n/ru/mode/customer/dispute_open";
import { dispute_view } from "../../../i18n/ru/mode/customer/dispute_view";
import { done } from "../../../i18n/ru/mode/customer/done";
import { in_progress } from "../../../i18n/ru/mode/customer/in_progress";
import { rate } from "../../../i18n/ru/mode/customer/rate";
import { review } from "../../../i18n/ru/mode/customer/review";
import { waiting } from "../../../i18n/ru/mode/customer/waiting";
import { standIn } from "../../../navigation/standIn";

export const CustWaitingScreen = standIn(waiting.title);
export const CustAcceptedScreen = standIn(accepted.title);
export const CustInProgressScreen = standIn(in_progress.title);
export const CustReviewScreen = standIn(review.title);
export const CustRateScreen = standIn(rate.title);
export const CustDoneScreen = standIn(done.title);
export const CustDisputeOpenScreen = standIn(dispute_open.title);
export const CustDisputeViewScreen = standIn(dispute_view.title);

export { CustAcceptedScreen } from "./active/CustAcceptedScreen";
export { CustInProgressScreen } from "./active/CustInProgressScreen";
export { CustDisputeOpenScreen } from "./dispute/CustDisputeOpenScreen";
export { CustDisputeViewScreen } from "./dispute/CustDisputeViewScreen";
export { CustDoneScreen } from "./done/CustDoneScreen";
export { CustRateScreen } from "./review/CustRateScreen";
export { CustReviewScreen } from "./review/CustReviewScreen";
export { CustWaitingScreen } from "./waiting/CustWaitingScreen";

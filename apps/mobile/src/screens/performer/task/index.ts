export { PerformerAcceptedScreen } from "./active/PerformerAcceptedScreen";
export { PerformerInProgressScreen } from "./active/PerformerInProgressScreen";
export { PerformerCompleteScreen } from "./complete/PerformerCompleteScreen";
export { PerformerDisputeRespondScreen } from "./dispute/PerformerDisputeRespondScreen";
export { PerformerDoneScreen } from "./done/PerformerDoneScreen";
export { PerformerTaskDetailScreen } from "./preview/PerformerTaskDetailScreen";
export { IdentSelfieCheckScreen } from "./selfie/IdentSelfieCheckScreen";

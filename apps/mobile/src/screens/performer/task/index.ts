import { dispute_respond } from "../../../i18n/ru/mode/performer/dispute_respond";
import { done } from "../../../i18n/ru/mode/performer/done";
import { standIn } from "../../../navigation/standIn";

export { PerformerAcceptedScreen } from "./active/PerformerAcceptedScreen";
export { PerformerInProgressScreen } from "./active/PerformerInProgressScreen";
export { PerformerCompleteScreen } from "./complete/PerformerCompleteScreen";
export { PerformerTaskDetailScreen } from "./preview/PerformerTaskDetailScreen";
export { IdentSelfieCheckScreen } from "./selfie/IdentSelfieCheckScreen";

export const PerformerDisputeRespondScreen = standIn(dispute_respond.title);
export const PerformerDoneScreen = standIn(done.title);

import { complete } from "../../../i18n/ru/mode/performer/complete";
import { dispute_respond } from "../../../i18n/ru/mode/performer/dispute_respond";
import { done } from "../../../i18n/ru/mode/performer/done";
import { identity } from "../../../i18n/ru/mode/performer/identity";
import { standIn } from "../../../navigation/standIn";

export { PerformerTaskDetailScreen } from "./preview/PerformerTaskDetailScreen";
export {
  TransportScreen as PerformerAcceptedScreen,
  TransportScreen as PerformerInProgressScreen,
} from "./TransportScreen";

export const PerformerCompleteScreen = standIn(complete.title);
export const PerformerDisputeRespondScreen = standIn(dispute_respond.title);
export const PerformerDoneScreen = standIn(done.title);
export const IdentSelfieCheckScreen = standIn(identity.selfie_check.title);

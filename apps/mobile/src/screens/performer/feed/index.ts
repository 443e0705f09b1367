export { PerformerFeedScreen } from "./PerformerFeedScreen";

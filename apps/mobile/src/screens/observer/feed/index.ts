export { ObserverFeedScreen } from "./ObserverFeedScreen";

export { ObserverTaskDetailScreen } from "./ObserverTaskDetailScreen";

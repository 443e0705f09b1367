export { ObserverZoneStatsScreen } from "./ObserverZoneStatsScreen";

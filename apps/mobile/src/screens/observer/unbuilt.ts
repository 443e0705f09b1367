import { observer } from "../../i18n/ru/mode/observer";
import { homeStandIn, standIn } from "../../navigation/standIn";

/* Screens that are still to come, under the names that they will have. */

export const ObserverFeedScreen = homeStandIn(observer.feed.title);
export const ObserverTaskDetailScreen = standIn();
export const ObserverZoneStatsScreen = standIn(observer.stats.title);

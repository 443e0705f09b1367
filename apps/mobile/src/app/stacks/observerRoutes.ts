import { ruStrings } from "../../i18n/ruStrings";
import type { ObserverStackParams } from "./params";
import type { Routes } from "./route";
import { commonRoutes, notifications } from "./sharedRoutes";
import { homeStandIn, standIn } from "./standIn";

const texts = ruStrings.mode.observer;

export const observerRoutes: Routes<ObserverStackParams> = {
  Feed: homeStandIn(texts.feed.title),
  ...commonRoutes,
  Notifications: notifications,
  TaskDetail: standIn(),
  ZoneStats: standIn(texts.stats.title),
};

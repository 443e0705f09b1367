import type { ObserverStackParams } from "#/navigation/params";
import type { Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { commonRoutes, notifications } from "./sharedRoutes";

const feed = () => import("#/screens/observer/feed");
const task = () => import("#/screens/observer/task");
const zone = () => import("#/screens/observer/zone");

export const observerRoutes: Routes<ObserverStackParams> = {
  Feed: screen(feed, "ObserverFeedScreen"),
  ...commonRoutes,
  Notifications: notifications,
  TaskDetail: screen(task, "ObserverTaskDetailScreen"),
  ZoneStats: screen(zone, "ObserverZoneStatsScreen"),
};

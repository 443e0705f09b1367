import type { ObserverStackParams } from "../../navigation/params";
import type { Routes } from "../../navigation/route";
import { screen } from "../../navigation/screen";
import { commonRoutes, notifications } from "./sharedRoutes";

const unbuilt = () => import("../../screens/observer/unbuilt");

export const observerRoutes: Routes<ObserverStackParams> = {
  Feed: screen(unbuilt, "ObserverFeedScreen"),
  ...commonRoutes,
  Notifications: notifications,
  TaskDetail: screen(unbuilt, "ObserverTaskDetailScreen"),
  ZoneStats: screen(unbuilt, "ObserverZoneStatsScreen"),
};

/*
 * Maps each performer tab to its screen through a dynamic import paired with an export name, so
 * renaming a screen's export means changing the string here as well.
 */
import type { PerformerTabsParams } from "../../navigation/params";
import type { Routes } from "../../navigation/route";
import { screen } from "../../navigation/screen";

export const performerTabRoutes: Routes<PerformerTabsParams> = {
  Feed: screen(() => import("./feed"), "PerformerFeedScreen"),
  Shifts: screen(() => import("./shifts"), "PerformerShiftsScreen"),
  Wallet: screen(() => import("./wallet"), "PerformerWalletScreen"),
  Notifications: screen(() => import("../shared/notifications"), "NotificationsScreen"),
  Profile: screen(() => import("./unbuilt"), "PerformerProfileScreen"),
};

import type { PerformerTabsParams } from "#/navigation/params";
import type { Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { PerformerFeedScreen } from "./feed/PerformerFeedScreen";

export const performerTabRoutes: Routes<PerformerTabsParams> = {
  // The tab that opens first comes with the tabs, and both are drawn at once.
  Feed: { screen: <PerformerFeedScreen /> },
  Shifts: screen(() => import("./shifts"), "PerformerShiftsScreen"),
  Wallet: screen(() => import("./money/wallet"), "PerformerWalletScreen"),
  Notifications: screen(() => import("#/screens/shared/notifications"), "NotificationsScreen"),
  Profile: screen(() => import("./profile"), "PerformerProfileScreen"),
};

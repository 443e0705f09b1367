/*
 * Maps each performer tab to its screen: the feed as a ready element, the other four as dynamic
 * imports paired with an export name, which has to change together with the export.
 */
import type { PerformerTabsParams } from "#/navigation/params";
import type { Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { PerformerFeedScreen } from "./feed/PerformerFeedScreen";

export const performerTabRoutes: Routes<PerformerTabsParams> = {
  // The feed opens first, so it is loaded together with the tabs.
  Feed: { screen: <PerformerFeedScreen /> },
  Shifts: screen(() => import("./shifts"), "PerformerShiftsScreen"),
  Wallet: screen(() => import("./money/wallet"), "PerformerWalletScreen"),
  Notifications: screen(() => import("#/screens/shared/notifications"), "NotificationsScreen"),
  Profile: screen(() => import("./profile"), "PerformerProfileScreen"),
};

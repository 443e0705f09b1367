import { ruStrings } from "../../i18n/ruStrings";
import type { PerformerTabsParams } from "./params";
import type { Routes } from "./route";
import { notifications } from "./sharedRoutes";
import { homeStandIn } from "./standIn";

const texts = ruStrings.mode.performer;

export const performerTabRoutes: Routes<PerformerTabsParams> = {
  Feed: homeStandIn(texts.feed.title),
  Shifts: homeStandIn(texts.shifts.title),
  Wallet: homeStandIn(texts.wallet.title),
  Notifications: notifications,
  Profile: homeStandIn(texts.profile.title),
};

import { ruStrings } from "../../i18n/ruStrings";
import { legalRoutes } from "./legalRoutes";
import type { CameraOverlay, CommonParams, SupportParams, WorkingParams } from "./params";
import type { Route, Routes } from "./route";
import { screen } from "./screen";
import { standIn } from "./standIn";

/* Routes that several stacks list. */

export const supportRoutes: Routes<SupportParams> = {
  SupportList: standIn(ruStrings.support.list.title),
  SupportCreate: standIn(ruStrings.support.create.title),
  SupportChat: standIn(ruStrings.support.list.title),
};

export const operatorMeasures: Route = standIn(ruStrings.operator_measures.screen_title);

export const notifications: Route = standIn(ruStrings.mode.shared.notifications.title);

/** In every mode. */
export const commonRoutes: Routes<CommonParams> = {
  ...supportRoutes,
  ...legalRoutes,
  Settings: screen(
    () => import("../../screens/settings/home/SettingsHomeScreen"),
    "SettingsHomeScreen",
  ),
  QuorvelScan: standIn(),
  StaffNotifications: standIn(),
  AboutQuorvel: screen(
    () => import("../../screens/settings/about/AboutQuorvelScreen"),
    "AboutQuorvelScreen",
  ),
  AccountDelete: screen(
    () => import("../../screens/settings/account/AccountDeleteScreen"),
    "AccountDeleteScreen",
  ),
};

const landscape: readonly CameraOverlay[] = ["selfie", "vehicleLandscape"];

const camera: Route["options"] = ({ route }) => {
  const { overlay } = route.params as WorkingParams["CameraCapture"];
  return {
    presentation: "fullScreenModal",
    animation: "fade",
    statusBarHidden: true,
    navigationBarColor: "#000000",
    orientation: landscape.includes(overlay) ? "landscape" : "portrait",
  };
};

const { identity } = ruStrings.mode.performer;

/** For whoever orders and whoever works. */
export const workingRoutes: Routes<WorkingParams> = {
  Waybill: standIn(),
  ServiceActs: standIn(ruStrings.service_acts.title),
  BusinessDocument: standIn(),
  OperatorMeasures: operatorMeasures,
  Outbox: screen(() => import("../../screens/settings/outbox/OutboxScreen"), "OutboxScreen"),
  IdentIntro: standIn(identity.intro.title),
  IdentPassport: standIn(identity.passport.title),
  IdentSelfie: standIn(identity.selfie.title),
  IdentStatus: standIn(identity.status.title),
  ChatTask: standIn(ruStrings.mode.customer.chat.title),
  CounterpartyProfile: standIn(ruStrings.counterparty.title_neutral),
  CameraCapture: screen(
    () => import("../../ui/camera/CameraCaptureScreen"),
    "CameraCaptureScreen",
    camera,
  ),
};

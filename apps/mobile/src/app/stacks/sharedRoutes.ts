import type {
  CameraOverlay,
  CommonParams,
  SupportParams,
  WorkingParams,
} from "#/navigation/params";
import { modal, type Route, type Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { legalRoutes } from "./legalRoutes";

/* Routes that several stacks list. */

export const chat = () => import("#/screens/shared/chat");
const support = () => import("#/screens/shared/support");
const documents = () => import("#/screens/shared/documents");
const news = () => import("#/screens/shared/notifications");
const staff = () => import("#/screens/shared/staff");
const identity = () => import("#/screens/shared/identity");

export const supportRoutes: Routes<SupportParams> = {
  SupportList: screen(support, "SupportListScreen"),
  SupportCreate: screen(support, "SupportCreateScreen"),
  SupportChat: screen(support, "SupportChatScreen"),
};

export const operatorMeasures = screen(
  () => import("#/screens/shared/profile/OperatorMeasuresScreen"),
  "OperatorMeasuresScreen",
);

export const notifications = screen(news, "NotificationsScreen");

const landscape: readonly CameraOverlay[] = ["selfie", "vehicleLandscape"];

const camera: Route["options"] = ({ route }) => {
  const { overlay } = route.params as CommonParams["CameraCapture"];
  return {
    presentation: "fullScreenModal",
    animation: "fade",
    statusBarHidden: true,
    navigationBarColor: "#000000",
    orientation: landscape.includes(overlay) ? "landscape" : "portrait",
  };
};

/** Routes of every mode. */
export const commonRoutes: Routes<CommonParams> = {
  ...supportRoutes,
  ...legalRoutes,
  Settings: screen(
    () => import("#/screens/settings/home/SettingsHomeScreen"),
    "SettingsHomeScreen",
  ),
  Outbox: screen(() => import("#/screens/settings/outbox/OutboxScreen"), "OutboxScreen"),
  QuorvelScan: screen(staff, "QuorvelScanScreen"),
  StaffNotifications: screen(staff, "StaffNotificationsScreen"),
  AboutQuorvel: screen(
    () => import("#/screens/settings/about/AboutQuorvelScreen"),
    "AboutQuorvelScreen",
  ),
  AccountDelete: screen(
    () => import("#/screens/settings/account/AccountDeleteScreen"),
    "AccountDeleteScreen",
  ),
  CameraCapture: screen(
    () => import("#/screens/shared/camera/CameraCaptureScreen"),
    "CameraCaptureScreen",
    camera,
  ),
  IdentSelfieCheck: screen(
    () => import("#/screens/performer/task"),
    "IdentSelfieCheckScreen",
    modal,
  ),
};

/** Routes that customers and performers share. */
export const workingRoutes: Routes<WorkingParams> = {
  ChatTask: screen(chat, "ChatTaskScreen"),
  CounterpartyProfile: screen(chat, "CounterpartyProfileScreen"),
  Waybill: screen(documents, "WaybillViewerScreen"),
  OperatorMeasures: operatorMeasures,
  ServiceActs: screen(documents, "ServiceActsScreen"),
  BusinessDocument: screen(documents, "BusinessDocumentScreen"),
  IdentIntro: screen(identity, "IdentIntroScreen"),
  IdentPassport: screen(identity, "IdentPassportScreen"),
  IdentSelfie: screen(identity, "IdentSelfieScreen"),
  IdentStatus: screen(identity, "IdentStatusScreen"),
};

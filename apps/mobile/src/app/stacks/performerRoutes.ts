import { prefetchNearbyTasks } from "#/api/feed";
import { queryClient } from "#/api/request/queryClient";
import type { PerformerStackParams } from "#/navigation/params";
import type { Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { loadBeside } from "./loadBeside";
import { chat, commonRoutes, workingRoutes } from "./sharedRoutes";

/** Asks for the first tasks while the code of the tabs is still loading. */
const tabs = async () => {
  const coming = import("#/screens/performer/PerformerTabs");
  prefetchNearbyTasks(queryClient);
  const flow = await coming;
  loadBeside([task, chat]);
  return flow;
};
const task = () => import("#/screens/performer/task");
const profile = () => import("#/screens/performer/profile");
const cargo = () => import("#/screens/performer/admission/cargo");
const taxes = () => import("#/screens/performer/taxes");
const money = () => import("#/screens/performer/money");
const admission = () => import("#/screens/performer/admission");

export const performerRoutes: Routes<PerformerStackParams> = {
  Tabs: screen(tabs, "PerformerTabs"),
  ...commonRoutes,
  ...workingRoutes,

  PerformerTaskDetail: screen(task, "PerformerTaskDetailScreen"),
  PerformerAccepted: screen(task, "PerformerAcceptedScreen"),
  PerformerInProgress: screen(task, "PerformerInProgressScreen"),
  PerformerComplete: screen(task, "PerformerCompleteScreen"),
  PerformerDisputeRespond: screen(task, "PerformerDisputeRespondScreen"),
  PerformerDone: screen(task, "PerformerDoneScreen"),

  PerformerPayoutDetail: screen(money, "PerformerPayoutDetailScreen"),
  PerformerPayoutStatus: screen(money, "PerformerPayoutStatusScreen"),
  PerformerPayoutRequisites: screen(money, "PerformerPayoutRequisitesScreen"),
  PerformerSbpBankPicker: screen(money, "PerformerSbpBankPickerScreen"),
  PerformerSettlementStatements: screen(money, "PerformerSettlementStatementsScreen"),

  PerformerProfileStatus: screen(profile, "PerformerProfileStatusScreen"),
  PerformerCancellations: screen(
    () => import("#/screens/performer/cancellations/PerformerCancellationsScreen"),
    "PerformerCancellationsScreen",
  ),
  PerformerLimits: screen(money, "PerformerLimitsScreen"),
  PerformerCategories: screen(admission, "PerformerCategoriesScreen"),
  PerformerHomeLocation: screen(
    () => import("#/screens/performer/homeLocation/PerformerHomeLocationScreen"),
    "PerformerHomeLocationScreen",
  ),
  PerformerProDeclare: screen(admission, "PerformerProDeclareScreen"),
  PerformerProStatus: screen(admission, "PerformerProStatusScreen"),
  PerformerCargoAdmission: screen(cargo, "PerformerCargoAdmissionScreen"),
  PerformerDocumentUpload: screen(cargo, "PerformerDocumentUploadScreen"),

  PerformerSelfEmployed: screen(taxes, "PerformerSelfEmployedScreen"),
  PerformerBecomeSelfEmployed: screen(taxes, "PerformerBecomeSelfEmployedScreen"),
  PerformerLknpdBind: screen(taxes, "PerformerLknpdBindScreen"),
  SmzRegisterWebView: screen(taxes, "SmzRegisterWebViewScreen"),
  PerformerIpStatus: screen(taxes, "PerformerIpStatusScreen"),
  PerformerBecomeIpNpd: screen(taxes, "PerformerBecomeIpNpdScreen"),
};

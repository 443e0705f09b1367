import { ruStrings } from "../../i18n/ruStrings";
import type { PerformerStackParams } from "./params";
import { modal, type Routes } from "./route";
import { screen } from "./screen";
import { commonRoutes, workingRoutes } from "./sharedRoutes";
import { standIn } from "./standIn";

const texts = ruStrings.mode.performer;

export const performerRoutes: Routes<PerformerStackParams> = {
  Tabs: screen(() => import("./PerformerTabs"), "PerformerTabs"),
  ...commonRoutes,
  ...workingRoutes,

  PerformerTaskDetail: standIn(texts.task_detail.title),
  PerformerAccepted: standIn(texts.accepted.title),
  PerformerInProgress: standIn(texts.in_progress.title),
  PerformerComplete: standIn(texts.complete.title),
  PerformerDisputeRespond: standIn(texts.dispute_respond.title),
  PerformerDone: standIn(texts.done.title),
  IdentSelfieCheck: standIn(texts.identity.selfie_check.title, modal),

  PerformerPayoutDetail: standIn(texts.payout_detail.title),
  PerformerPayoutStatus: standIn(texts.payout_status.title),
  PerformerPayoutRequisites: standIn(texts.payout_requisites.title),
  PerformerSbpBankPicker: standIn(texts.payout_requisites.picker_title),
  PerformerSettlementStatements: standIn(ruStrings.settlement_statements.title),

  PerformerProfileStatus: standIn(texts.profile_status.screen_title),
  PerformerCancellations: standIn(texts.cancellations.title),
  PerformerLimits: standIn(texts.limits.title),
  PerformerCategories: standIn(texts.categories.title),
  PerformerHomeLocation: standIn(texts.homeLocation.title),
  PerformerProDeclare: standIn(texts.pro_declare.title),
  PerformerProStatus: standIn(texts.pro_status.title),
  PerformerCargoAdmission: standIn(),
  PerformerDocumentUpload: standIn(),

  PerformerSelfEmployed: standIn(texts.self_employed.title),
  PerformerBecomeSelfEmployed: standIn(texts.become_self_employed.title),
  PerformerLknpdBind: standIn(texts.lknpd_bind.title),
  SmzRegisterWebView: standIn(texts.become_self_employed.webview_title),
  PerformerIpStatus: standIn(texts.ip_status.title),
  PerformerBecomeIpNpd: standIn(texts.become_ip_npd.title),
};

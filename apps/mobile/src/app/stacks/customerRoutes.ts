import { ruStrings } from "../../i18n/ruStrings";
import type { CustomerStackParams } from "./params";
import { modal, type Routes } from "./route";
import { commonRoutes, notifications, workingRoutes } from "./sharedRoutes";
import { homeStandIn, standIn } from "./standIn";

const texts = ruStrings.mode.customer;

export const customerRoutes: Routes<CustomerStackParams> = {
  Home: homeStandIn(texts.home_title),
  ...commonRoutes,
  ...workingRoutes,
  Notifications: notifications,

  Profile: standIn(texts.profile.title),
  ProfileStatus: standIn(texts.profile_status.screen_title),
  Payments: standIn(texts.payments.title),
  PaymentDetail: standIn(texts.payments.detail_title),
  CustomerDocuments: standIn(texts.documents.title),
  CustomerBusiness: standIn(ruStrings.business_customer.title),
  BusinessIdentity: standIn(ruStrings.business_identity.title),

  CustCreate: standIn(texts.create.title),
  MapAddrPicker: standIn(texts.map_addr.title, modal),
  CustCards: standIn(texts.cards.title),
  CustCardAdd: standIn(texts.card_add.title),

  CustWaiting: standIn(texts.waiting.title),
  CustAccepted: standIn(texts.accepted.title),
  CustInProgress: standIn(texts.in_progress.title),
  CustReview: standIn(texts.review.title),
  CustRate: standIn(texts.rate.title),
  CustDone: standIn(texts.done.title),
  CustDisputeOpen: standIn(texts.dispute_open.title),
  CustDisputeView: standIn(texts.dispute_view.title),
};

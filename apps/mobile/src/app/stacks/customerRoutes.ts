import type { CustomerStackParams } from "#/navigation/params";
import { modal, type Routes } from "#/navigation/route";
import { screen } from "#/navigation/screen";
import { loadBeside } from "./loadBeside";
import { chat, commonRoutes, notifications, workingRoutes } from "./sharedRoutes";

const business = () => import("#/screens/customer/business");
const create = () => import("#/screens/customer/create");
const taskForm = screen(create, "CustCreateScreen");
const home = async () => {
  const flow = await import("#/screens/customer/home");
  loadBeside([taskForm.load, task, chat]);
  return flow;
};
const cards = () => import("#/screens/customer/payments/cards");
const documents = () => import("#/screens/customer/payments/documents");
const payments = () => import("#/screens/customer/payments/history");
const profile = () => import("#/screens/customer/profile");
const task = () => import("#/screens/customer/task");

export const customerRoutes: Routes<CustomerStackParams> = {
  Home: screen(home, "CustomerHomeScreen"),
  ...commonRoutes,
  ...workingRoutes,
  Notifications: notifications,

  CustCreate: taskForm,
  MapAddrPicker: screen(create, "MapAddrPickerScreen", modal),
  CustCards: screen(cards, "CustCardsScreen"),
  CustCardAdd: screen(cards, "CustCardAddScreen"),

  CustWaiting: screen(task, "CustWaitingScreen"),
  CustAccepted: screen(task, "CustAcceptedScreen"),
  CustInProgress: screen(task, "CustInProgressScreen"),
  CustReview: screen(task, "CustReviewScreen"),
  CustRate: screen(task, "CustRateScreen"),
  CustDone: screen(task, "CustDoneScreen"),
  CustDisputeOpen: screen(task, "CustDisputeOpenScreen"),
  CustDisputeView: screen(task, "CustDisputeViewScreen"),

  Profile: screen(profile, "CustomerProfileScreen"),
  ProfileStatus: screen(profile, "CustomerProfileStatusScreen"),
  Payments: screen(payments, "CustomerPaymentsScreen"),
  PaymentDetail: screen(payments, "CustomerPaymentDetailScreen"),
  CustomerDocuments: screen(documents, "CustomerDocumentsScreen"),
  CustomerBusiness: screen(business, "CustomerBusinessScreen"),
  BusinessIdentity: screen(business, "CustomerManualIdentityScreen"),
};

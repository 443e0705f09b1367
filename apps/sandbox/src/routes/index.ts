import type { Endpoint } from "../http/endpoint";
import type { World } from "../world";
import { accountRoutes } from "./account";
import { addressRoutes } from "./addresses";
import { authRoutes } from "./auth";
import { avatarRoutes } from "./avatar";
import { businessRoutes } from "./business";
import { businessIdentityRoutes } from "./businessIdentity";
import { cardRoutes } from "./cards";
import { carrierRoutes } from "./carriers";
import { categoryRoutes } from "./categories";
import { chatRoutes } from "./chat";
import { closingDocumentRoutes } from "./closingDocuments";
import { customerPaymentRoutes } from "./customerPayments";
import { disputeRoutes } from "./disputes";
import { featureRoutes } from "./features";
import { feedRoutes } from "./feed";
import { identityRoutes } from "./identity";
import { incidentRoutes } from "./incidents";
import { legalDocumentRoutes } from "./legalDocuments";
import { locationRoutes } from "./location";
import { notificationRoutes } from "./notifications";
import { observerRoutes } from "./observer";
import { operatorMeasureRoutes } from "./operatorMeasures";
import { payoutRoutes } from "./payouts";
import { performerRoutes } from "./performer";
import { pricingRoutes } from "./pricing";
import { questionRoutes } from "./questions";
import { receiptRoutes } from "./receipts";
import { routeRoutes } from "./route";
import { sbpBankRoutes } from "./sbpBanks";
import { selfieCheckRoutes } from "./selfieCheck";
import { serviceActRoutes } from "./serviceActs";
import { staffNotificationRoutes } from "./staffNotifications";
import { statementRoutes } from "./statements";
import { supportRoutes } from "./support";
import { taskMutationRoutes } from "./taskMutations";
import { taskProgressRoutes } from "./taskProgress";
import { taskRoutes } from "./tasks";
import { taxCabinetRoutes } from "./taxCabinet";
import { taxStatusRoutes } from "./taxStatus";
import { waybillRoutes } from "./waybill";

export const allRoutes = (world: World): Endpoint[] => [
  ...accountRoutes(world),
  ...addressRoutes(),
  ...authRoutes(world),
  ...avatarRoutes(world),
  ...businessRoutes(world),
  ...businessIdentityRoutes(world),
  ...cardRoutes(world),
  ...carrierRoutes(world),
  ...categoryRoutes(world),
  ...chatRoutes(world),
  ...closingDocumentRoutes(world),
  ...customerPaymentRoutes(world),
  ...disputeRoutes(world),
  ...featureRoutes(),
  ...feedRoutes(world),
  ...identityRoutes(world),
  ...incidentRoutes(world),
  ...legalDocumentRoutes(world),
  ...locationRoutes(world),
  ...notificationRoutes(),
  ...observerRoutes(world),
  ...operatorMeasureRoutes(),
  ...payoutRoutes(world),
  ...performerRoutes(world),
  ...pricingRoutes(),
  ...questionRoutes(world),
  ...receiptRoutes(world),
  ...routeRoutes(world),
  ...sbpBankRoutes(world),
  ...selfieCheckRoutes(world),
  ...serviceActRoutes(world),
  ...staffNotificationRoutes(world),
  ...statementRoutes(world),
  ...supportRoutes(world),
  ...taskMutationRoutes(world),
  ...taskProgressRoutes(world),
  ...taskRoutes(world),
  ...taxCabinetRoutes(),
  ...taxStatusRoutes(world),
  ...waybillRoutes(world),
];

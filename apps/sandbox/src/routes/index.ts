import type { Endpoint } from "../http/endpoint";
import type { World } from "../world";
import { accountRoutes } from "./account";
import { authRoutes } from "./auth";
import { businessRoutes } from "./business";
import { categoryRoutes } from "./categories";
import { chatRoutes } from "./chat";
import { featureRoutes } from "./features";
import { identityRoutes } from "./identity";
import { incidentRoutes } from "./incidents";
import { legalDocumentRoutes } from "./legalDocuments";
import { locationRoutes } from "./location";
import { notificationRoutes } from "./notifications";
import { operatorMeasureRoutes } from "./operatorMeasures";
import { payoutRoutes } from "./payouts";
import { performerRoutes } from "./performer";
import { questionRoutes } from "./questions";
import { routeRoutes } from "./route";
import { selfieCheckRoutes } from "./selfieCheck";
import { serviceActRoutes } from "./serviceActs";
import { supportRoutes } from "./support";
import { taskProgressRoutes } from "./taskProgress";
import { taskRoutes } from "./tasks";

export const allRoutes = (world: World): Endpoint[] => [
  ...accountRoutes(world),
  ...authRoutes(world),
  ...businessRoutes(),
  ...categoryRoutes(world),
  ...chatRoutes(world),
  ...featureRoutes(),
  ...identityRoutes(),
  ...incidentRoutes(world),
  ...legalDocumentRoutes(world),
  ...locationRoutes(world),
  ...notificationRoutes(),
  ...operatorMeasureRoutes(),
  ...payoutRoutes(),
  ...performerRoutes(),
  ...questionRoutes(world),
  ...routeRoutes(world),
  ...selfieCheckRoutes(world),
  ...serviceActRoutes(),
  ...supportRoutes(world),
  ...taskProgressRoutes(world),
  ...taskRoutes(world),
];

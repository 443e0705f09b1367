import type { Endpoint } from "../http/endpoint";
import type { World } from "../world";
import { accountRoutes } from "./account";
import { authRoutes } from "./auth";
import { cargoRouteRoutes } from "./cargoRoute";
import { categoryRoutes } from "./categories";
import { chatRoutes } from "./chat";
import { incidentRoutes } from "./incidents";
import { locationRoutes } from "./location";
import { notificationRoutes } from "./notifications";
import { offerRoutes } from "./offers";
import { policyRoutes } from "./policies";
import { profileRoutes } from "./profile";
import { selfieCheckRoutes } from "./selfieCheck";
import { standingRoutes } from "./standing";
import { supportRoutes } from "./support";
import { taskProgressRoutes } from "./taskProgress";
import { taskRoutes } from "./tasks";

export const allRoutes = (world: World): Endpoint[] => [
  ...accountRoutes(world),
  ...authRoutes(world),
  ...cargoRouteRoutes(world),
  ...categoryRoutes(world),
  ...chatRoutes(world),
  ...incidentRoutes(world),
  ...locationRoutes(world),
  ...notificationRoutes(),
  ...offerRoutes(world),
  ...policyRoutes(world),
  ...profileRoutes(world),
  ...selfieCheckRoutes(world),
  ...standingRoutes(),
  ...supportRoutes(world),
  ...taskProgressRoutes(world),
  ...taskRoutes(world),
];

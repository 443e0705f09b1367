import type { Endpoint } from "../http/endpoint";
import type { World } from "../world";
import { accountRoutes } from "./account";
import { authRoutes } from "./auth";
import { categoryRoutes } from "./categories";
import { notificationRoutes } from "./notifications";
import { policyRoutes } from "./policies";
import { profileRoutes } from "./profile";

export const allRoutes = (world: World): Endpoint[] => [
  ...accountRoutes(world),
  ...authRoutes(world),
  ...categoryRoutes(world),
  ...notificationRoutes(),
  ...policyRoutes(world),
  ...profileRoutes(),
];

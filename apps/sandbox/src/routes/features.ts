import { AppFeaturesResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";

export const featureRoutes = () => [
  endpoint({
    method: "GET",
    path: "/app/features",
    open: true,
    answer: AppFeaturesResponseSchema,
  }).handle(({ visitor }) => ({
    lknpdBindingEnabled: true,
    storeDemo: visitor?.storeDemo ?? false,
  })),
];

import { ServiceActsQuerySchema, ServiceActsResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";

export const serviceActRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/service-acts",
    query: ServiceActsQuerySchema,
    answer: ServiceActsResponseSchema,
  }).handle(() => ({ enabled: true, hasNext: false, acts: [], counts: { active: 0, history: 0 } })),
];

import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";

export const businessRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/legal-entity/config",
  }).handle(() => ({ enabled: true })),
  endpoint({
    method: "GET",
    path: "/users/me/legal-entity",
  }).handle(() => {
    throw notFound("Профиля бизнеса нет");
  }),
];

import { ActiveCategoriesQuerySchema, ActiveCategoriesResponseSchema } from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import type { World } from "../world";

export const categoryRoutes = ({ categories }: World) => [
  endpoint({
    method: "GET",
    path: "/categories/active",
    open: true,
    query: ActiveCategoriesQuerySchema,
    answer: ActiveCategoriesResponseSchema,
  }).handle(() => ({ items: categories, scheduling: { maxDaysAhead: 4 } })),
];

import {
  GetMyLimitsResponseSchema,
  PerformerCategoriesRequestSchema,
  PerformerCategoriesResponseSchema,
  PerformerSubcategoryAccessListResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { changeMe } from "../people/person";
import { limitsOf } from "../tasks/limits";
import type { World } from "../world";

export const performerRoutes = (world: World) => [
  endpoint({
    method: "PATCH",
    path: "/users/me/performer-profile/categories",
    body: PerformerCategoriesRequestSchema,
    answer: PerformerCategoriesResponseSchema,
  }).handle(({ person, body }) => {
    changeMe(person, { performerCategories: body.categories });
    return body;
  }),
  endpoint({
    method: "GET",
    path: "/users/me/subcategory-access",
    answer: PerformerSubcategoryAccessListResponseSchema,
  }).handle(() => ({ items: [] })),
  endpoint({
    method: "GET",
    path: "/users/me/limits",
    answer: GetMyLimitsResponseSchema,
  }).handle(({ person }) => limitsOf(world, person)),
];

import {
  GetMyLimitsResponseSchema,
  PerformerCategoriesRequestSchema,
  PerformerCategoriesResponseSchema,
  PerformerSubcategoryAccessListResponseSchema,
  PerformerSubcategoryAccessRequestSchema,
  PerformerSubcategoryAccessResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { changeMe } from "../people/person";
import { accessList, declareExperience } from "../people/proAccess";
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
  }).handle(({ person }) => accessList(world, person)),
  endpoint({
    method: "POST",
    path: "/users/me/subcategory-access",
    body: PerformerSubcategoryAccessRequestSchema,
    answer: PerformerSubcategoryAccessResponseSchema,
  }).handle(({ person, body }) => ({ access: declareExperience(world, person, body) })),
  endpoint({
    method: "GET",
    path: "/users/me/limits",
    answer: GetMyLimitsResponseSchema,
  }).handle(({ person }) => limitsOf(world, person)),
];

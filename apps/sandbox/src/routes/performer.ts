import {
  GetMyLimitsResponseSchema,
  PerformerCategoriesRequestSchema,
  PerformerCategoriesResponseSchema,
  PerformerIpStatusResponseSchema,
  PerformerSubcategoryAccessListResponseSchema,
  PerformerWorkModeStateSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { changeMe } from "../people/person";

const year = () => new Date().getFullYear();

export const performerRoutes = () => [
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
    path: "/users/me/performer/ip-status",
    answer: PerformerIpStatusResponseSchema,
  }).handle(({ person }) => person.work.ip),
  endpoint({
    method: "GET",
    path: "/users/me/performer/work-mode",
    answer: PerformerWorkModeStateSchema,
  }).handle(({ person }) => person.work.mode),
  endpoint({
    method: "GET",
    path: "/users/me/subcategory-access",
    answer: PerformerSubcategoryAccessListResponseSchema,
  }).handle(() => ({ items: [] })),
  endpoint({
    method: "GET",
    path: "/users/me/limits",
    answer: GetMyLimitsResponseSchema,
  }).handle(() => ({
    taxKind: "npd",
    npdIncome: {
      year: year(),
      earnedKop: 18_450_000,
      limitKop: 240_000_000,
      warnFirstBps: 8000,
      warnSecondBps: 9500,
    },
    pairHours: {
      monthlyLimitMinutes: 2400,
      restrictionAfterMonths: 2,
      items: [],
      hiddenCount: 0,
    },
  })),
];

import {
  AppFeaturesResponseSchema,
  CompleteOnboardingResponseSchema,
  CustomerStatsResponseSchema,
  MeResponseSchema,
  PerformerCategoriesRequestSchema,
  PerformerCategoriesResponseSchema,
  PerformerStatsResponseSchema,
  UpdateMeRequestSchema,
  UpdateUserSettingsRequestSchema,
  UpdateUserSettingsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { now, type Person } from "../people/person";

const change = (person: Person, fields: Partial<Person["me"]>) =>
  Object.assign(person.me, fields, { updatedAt: now() });

export const profileRoutes = () => [
  endpoint({
    method: "GET",
    path: "/app/features",
    open: true,
    answer: AppFeaturesResponseSchema,
    handle: ({ visitor }) => ({
      lknpdBindingEnabled: true,
      storeDemo: visitor?.storeDemo ?? false,
    }),
  }),
  endpoint({
    method: "GET",
    path: "/users/me",
    answer: MeResponseSchema,
    handle: ({ person }) => person.me,
  }),
  endpoint({
    method: "PATCH",
    path: "/users/me",
    body: UpdateMeRequestSchema,
    answer: MeResponseSchema,
    handle: ({ person, body }) => change(person, body),
  }),
  endpoint({
    method: "PATCH",
    path: "/users/me/settings",
    body: UpdateUserSettingsRequestSchema,
    answer: UpdateUserSettingsResponseSchema,
    handle({ person, body }) {
      const { batteryOptimizationAcknowledged: _, ...fields } = body;
      const { me } = person;
      change(person, {
        ...fields,
        homeLocationSet: me.homeLocationSet || fields.homeLocation !== undefined,
        // Choosing a role's mode for the first time opens that role.
        customerActive: me.customerActive || fields.defaultMode === "customer",
        performerActive: me.performerActive || fields.defaultMode === "performer",
      });
      return { ...me, homeLocation: me.homeLocation ?? null };
    },
  }),
  endpoint({
    method: "POST",
    path: "/users/me/onboarding/complete",
    answer: CompleteOnboardingResponseSchema,
    handle({ person }) {
      const onboardingCompletedAt = person.me.onboardingCompletedAt ?? now();
      change(person, { onboardingCompletedAt });
      return { onboardingCompletedAt };
    },
  }),
  endpoint({
    method: "PATCH",
    path: "/users/me/performer-profile/categories",
    body: PerformerCategoriesRequestSchema,
    answer: PerformerCategoriesResponseSchema,
    handle({ person, body }) {
      change(person, { performerCategories: body.categories });
      return body;
    },
  }),
  endpoint({
    method: "GET",
    path: "/users/me/performer-stats",
    answer: PerformerStatsResponseSchema,
    handle: () => ({ completedCount: 0, paidOutKop: 0, cancelledCount: 0, byCategory: [] }),
  }),
  endpoint({
    method: "GET",
    path: "/users/me/customer-stats",
    answer: CustomerStatsResponseSchema,
    handle: () => ({ tasksCreated: 0, completedCount: 0, totalSpentKop: 0, byCategory: [] }),
  }),
];

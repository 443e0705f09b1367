import {
  AppFeaturesResponseSchema,
  CompleteOnboardingResponseSchema,
  CustomerStatsResponseSchema,
  MeResponseSchema,
  PerformerCategoriesRequestSchema,
  PerformerCategoriesResponseSchema,
  PerformerStatsResponseSchema,
  type TaskStatus,
  UpdateMeRequestSchema,
  UpdateUserSettingsRequestSchema,
  UpdateUserSettingsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { now, type Person } from "../people/person";
import type { Task } from "../tasks/task";
import type { World } from "../world";

const change = (person: Person, fields: Partial<Person["me"]>) =>
  Object.assign(person.me, fields, { updatedAt: now() });

const DONE: readonly TaskStatus[] = ["completed", "paid_out", "resolved_for_performer"];

/** Counts a person's tasks on one side of them. */
function statistics(tasks: Task[]) {
  const done = tasks.filter(({ record }) => DONE.includes(record.status));
  const categories = [...new Set(done.map(({ record }) => record.category))];
  return {
    tasksCreated: tasks.length,
    completedCount: done.length,
    cancelledCount: tasks.filter(({ record }) => record.cancelledAt !== null).length,
    paidOutKop: done.reduce((sum, { record }) => sum + record.pricePerformerKop, 0),
    totalSpentKop: done.reduce((sum, { record }) => sum + record.priceTotalKop, 0),
    byCategory: categories.map((category) => ({
      category,
      count: done.filter(({ record }) => record.category === category).length,
    })),
  };
}

export const profileRoutes = ({ tasks }: World) => [
  endpoint({
    method: "GET",
    path: "/app/features",
    open: true,
    answer: AppFeaturesResponseSchema,
  }).handle(({ visitor }) => ({
    lknpdBindingEnabled: true,
    storeDemo: visitor?.storeDemo ?? false,
  })),
  endpoint({
    method: "GET",
    path: "/users/me",
    answer: MeResponseSchema,
  }).handle(({ person }) => person.me),
  endpoint({
    method: "PATCH",
    path: "/users/me",
    body: UpdateMeRequestSchema,
    answer: MeResponseSchema,
  }).handle(({ person, body }) => change(person, body)),
  endpoint({
    method: "PATCH",
    path: "/users/me/settings",
    body: UpdateUserSettingsRequestSchema,
    answer: UpdateUserSettingsResponseSchema,
  }).handle(({ person, body }) => {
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
  }),
  endpoint({
    method: "POST",
    path: "/users/me/onboarding/complete",
    answer: CompleteOnboardingResponseSchema,
  }).handle(({ person }) => {
    const onboardingCompletedAt = person.me.onboardingCompletedAt ?? now();
    change(person, { onboardingCompletedAt });
    return { onboardingCompletedAt };
  }),
  endpoint({
    method: "PATCH",
    path: "/users/me/performer-profile/categories",
    body: PerformerCategoriesRequestSchema,
    answer: PerformerCategoriesResponseSchema,
  }).handle(({ person, body }) => {
    change(person, { performerCategories: body.categories });
    return body;
  }),
  endpoint({
    method: "GET",
    path: "/users/me/performer-stats",
    answer: PerformerStatsResponseSchema,
  }).handle(({ person }) =>
    statistics([...tasks.values()].filter(({ performer }) => performer === person)),
  ),
  endpoint({
    method: "GET",
    path: "/users/me/customer-stats",
    answer: CustomerStatsResponseSchema,
  }).handle(({ person }) =>
    statistics([...tasks.values()].filter(({ customer }) => customer === person)),
  ),
];

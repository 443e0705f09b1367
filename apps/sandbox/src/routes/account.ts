/*
 * Lets signed-in people read and change their own account, see statistics of their tasks and
 * delete the account. Changes go through changeMe, which edits person.me in place, so other
 * holders of the person see them at once. The statistics are calculated from the tasks on each
 * request, and deletion checks those same tasks before it removes anything.
 */
import {
  CompleteOnboardingResponseSchema,
  CustomerStatsResponseSchema,
  DeleteAccountRequestSchema,
  DeleteAccountResponseSchema,
  MeResponseSchema,
  PerformerStatsResponseSchema,
  type TaskStatus,
  UpdateMeRequestSchema,
  UpdateUserSettingsRequestSchema,
  UpdateUserSettingsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { Refusal } from "../http/refusal";
import { REFUSED } from "../live/channels";
import { netOf } from "../money";
import { changeMe, now } from "../people/person";
import { ENDED } from "../tasks/rules";
import type { Task } from "../tasks/task";
import type { World } from "../world";

/** A number may be typed with "+7", "7" or "8" in front. */
const subscriber = (phone: string) => phone.slice(-10);

const DONE: readonly TaskStatus[] = ["completed", "paid_out", "resolved_for_performer"];

/** A person's statistics, from their tasks as a customer or as a performer. */
function statistics(tasks: Task[]) {
  // Only these tasks count towards totalSpentKop and byCategory. paidOutKop goes by the payout's
  // own status instead, so it can include a task whose status isn't in DONE.
  const done = tasks.filter(({ record }) => DONE.includes(record.status));
  const categories = [...new Set(done.map(({ record }) => record.category))];
  return {
    tasksCreated: tasks.length,
    completedCount: done.length,
    cancelledCount: tasks.filter(({ record }) => record.cancelledAt !== null).length,
    paidOutKop: tasks.reduce(
      (sum, { payout }) => sum + (payout?.status === "completed" ? netOf(payout.grossKop) : 0),
      0,
    ),
    totalSpentKop: done.reduce((sum, { record }) => sum + record.priceTotalKop, 0),
    byCategory: categories
      .map((category) => ({
        category,
        count: done.filter(({ record }) => record.category === category).length,
      }))
      .sort((a, b) => b.count - a.count),
  };
}

/**
 * The collections are taken out of the world once, when the routes are built. They must be changed
 * in place: a new Map put into the world later wouldn't be seen here.
 */
export const accountRoutes = ({ people, sessions, tasks, userSockets }: World) => [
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
  }).handle(({ person, body }) => changeMe(person, body)),
  endpoint({
    method: "PATCH",
    path: "/users/me/settings",
    body: UpdateUserSettingsRequestSchema,
    answer: UpdateUserSettingsResponseSchema,
  }).handle(({ person, body }) => {
    // The acknowledgement is taken out so that it isn't written into the profile with the other
    // fields.
    const { batteryOptimizationAcknowledged: _, ...fields } = body;
    const { me } = person;
    // The flags only ever turn on. A person who chose "customer" and later picks "performer" ends
    // up with both roles active.
    changeMe(person, {
      ...fields,
      homeLocationSet: me.homeLocationSet || fields.homeLocation !== undefined,
      // Choosing a mode for the first time activates its role.
      customerActive: me.customerActive || fields.defaultMode === "customer",
      performerActive: me.performerActive || fields.defaultMode === "performer",
    });
    // changeMe has edited this same object, so the copy already holds the new values.
    return { ...me, homeLocation: me.homeLocation ?? null };
  }),
  endpoint({
    method: "POST",
    path: "/users/me/onboarding/complete",
    answer: CompleteOnboardingResponseSchema,
  }).handle(({ person }) => {
    // A repeated call keeps and returns the first date.
    const onboardingCompletedAt = person.me.onboardingCompletedAt ?? now();
    changeMe(person, { onboardingCompletedAt });
    return { onboardingCompletedAt };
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
  endpoint({
    method: "DELETE",
    path: "/users/me/account",
    body: DeleteAccountRequestSchema,
    answer: DeleteAccountResponseSchema,
  }).handle(({ person, body }) => {
    // The last ten characters are compared, so a confirmation that starts with "8" matches an
    // account stored with "+7".
    if (subscriber(body.phoneConfirmation) !== subscriber(person.me.phone)) {
      throw new Refusal(400, "PHONE_MISMATCH", "Номер не совпадает с номером аккаунта");
    }
    // Either role blocks the deletion while a task hasn't ended. Both checks come before the first
    // change, so a refused request leaves the account as it was.
    const active = [...tasks.values()].some(
      ({ record, customer, performer }) =>
        (customer === person || performer === person) && !ENDED.includes(record.status),
    );
    if (active) {
      throw new Refusal(409, "ACCOUNT_HAS_ACTIVE_OPS", "Сначала завершите активные задачи");
    }
    // Once removed, the person can't be found by phone number. closeAll then drops both the
    // refresh and the access tokens, unlike an ordinary close, which lets the access token run
    // out. Open sockets are closed separately, by the person's id. The tasks aren't touched and
    // still refer to the person.
    people.remove(person);
    sessions.closeAll(person);
    userSockets.close({ key: person.me.id }, REFUSED, "ACCOUNT_DELETED");
    return { deletedAt: now(), biometricKeysPurged: person.me.identityVerifiedAt ? 2 : 0 };
  }),
];

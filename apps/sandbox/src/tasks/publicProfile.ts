/*
 * Builds the profile of one side of a task from the tasks held in the world at the time of the
 * call. The person's paid-out tasks are filtered once, and that list feeds the total, the counts
 * by category and a performer's reviews. The role decides which of the remaining fields are filled
 * and which stay null or empty.
 */
import type { PublicProfileResponse } from "@quorvel/contract";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import type { BusinessParty, Task } from "./task";

/**
 * `Number(null)` is 0, so without this test a person with no rating would show a rating of 0.
 */
const numberOrNull = (text: string | null) => (text === null ? null : Number(text));

/** The profile of a task's customer or performer, as the other side sees it. */
export function publicProfile(
  world: World,
  { me, work }: Person,
  role: PublicProfileResponse["role"],
  business: BusinessParty | null = null,
): PublicProfileResponse {
  // `task[role]` picks the customer or the performer, so tasks that a person ordered don't count
  // in their performer profile.
  const done = [...world.tasks.values()].filter(
    (task) => task[role]?.me.id === me.id && task.record.paidOutAt,
  );
  const byCategory = new Map<string, number>();
  for (const { record } of done) {
    byCategory.set(record.category, (byCategory.get(record.category) ?? 0) + 1);
  }
  return {
    id: me.id,
    firstName: me.firstName,
    lastNameInitial: me.lastName.slice(0, 1),
    avatarUrl: me.avatarUrl,
    role,
    ratingAvg: numberOrNull(me.ratingAvg),
    ratingCount: me.ratingCount ?? 0,
    completionRate: role === "performer" ? numberOrNull(me.completionRate) : null,
    completedCount: done.length,
    byCategory: [...byCategory].map(([category, count]) => ({ category, count })),
    memberSince: me.createdAt ?? now(),
    reviews: role === "performer" ? reviewsOf(done) : [],
    businessDisclosure: role === "customer" ? business : null,
    ipDisclosure:
      role === "performer" && work.ip.ogrnip
        ? { fullName: `${me.lastName} ${me.firstName}`, ogrnip: work.ip.ogrnip }
        : null,
  };
}

/**
 * A missing review, or one with a null or empty comment, becomes an empty array, which `flatMap`
 * drops. Three paid-out tasks with one commented review give one item here, while `completedCount`
 * stays 3.
 */
const reviewsOf = (done: Task[]) =>
  done.flatMap(({ record: { review }, customer }) =>
    review?.comment
      ? { ...review, comment: review.comment, authorName: customer.me.firstName }
      : [],
  );

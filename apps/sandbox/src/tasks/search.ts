import type { EventCode, NextEscalationKind } from "@quorvel/contract";
import type { Person } from "../people/person";
import type { World } from "../world";
import { metresBetween } from "./distance";
import type { Task, TaskRecord } from "./task";

type Step = {
  kind: NextEscalationKind;
  afterMinutes: number;
  radiusM: number;
  eventCode: EventCode;
  title: string;
};

const FIRST_RADIUS_M = 5000;
/** The search's radius grows until somebody takes the task or `expiresAt` has come. */
const STEPS: readonly Step[] = [
  {
    kind: "radius_expansion",
    afterMinutes: 30,
    radiusM: 10_000,
    eventCode: "task_search_30m",
    title: "Ищем исполнителя в радиусе 10 км",
  },
  {
    kind: "radius_expansion",
    afterMinutes: 60,
    radiusM: 20_000,
    eventCode: "task_search_60m",
    title: "Ищем исполнителя в радиусе 20 км",
  },
  {
    kind: "final_push",
    afterMinutes: 90,
    radiusM: 50_000,
    eventCode: "task_search_final",
    title: "Зовём всех исполнителей области",
  },
];

export const stepOf = ({ escalationStep }: TaskRecord): Step | undefined =>
  STEPS[escalationStep - 1];
export const searchRadius = (record: TaskRecord) => stepOf(record)?.radiusM ?? FIRST_RADIUS_M;

/** The task's start in UTC. */
export const startOf = ({
  scheduledDate,
  scheduledTime,
}: Pick<TaskRecord, "scheduledDate" | "scheduledTime">) =>
  `${scheduledDate}T${scheduledTime.slice(0, 5)}:00.000Z`;
const expiresAt = (record: TaskRecord) => record.deliveryWindowEnd ?? startOf(record);

/** Sets the next step of the search, or ends it. */
export function planSearch(record: TaskRecord) {
  const plan = (
    nextEscalationAt: string | null,
    nextEscalationKind: NextEscalationKind | null,
    nextEscalationRadiusM: number | null,
  ) => Object.assign(record, { nextEscalationAt, nextEscalationKind, nextEscalationRadiusM });

  const end = expiresAt(record);
  const searching = record.status === "published" && record.paymentStatus === "authorized";
  // A task whose start a test has put into the past must not expire.
  if (!searching || Date.parse(end) <= Date.now()) return plan(null, null, null);

  const since = Date.parse(record.publishedAt ?? record.createdAt);
  const step = STEPS[record.escalationStep];
  const at = step && new Date(since + step.afterMinutes * 60_000).toISOString();
  return step && at && at < end ? plan(at, step.kind, step.radiusM) : plan(end, "expiry", null);
}

const pointOf = ({ homeLocation }: Person["me"]) =>
  homeLocation && { lat: homeLocation.latitude, lng: homeLocation.longitude };

/** Whether a task belongs to the categories that the performer has chosen. */
export const suits = ({ record }: Task, { me }: Person) =>
  !me.performerCategories?.length || me.performerCategories.includes(record.category);

/** Performers to notify about a task: it must be in the search's radius and in their own. */
export function performersNear(world: World, task: Task): Person[] {
  return world.people.all().filter((person) => {
    const { me } = person;
    const home = person.position ?? pointOf(me);
    if (person === task.customer || !me.performerActive || me.isBlocked || !home) return false;
    const distance = metresBetween(home, task.record.location);
    return (
      distance <= Math.max(searchRadius(task.record), me.searchRadiusM ?? 0) && suits(task, person)
    );
  });
}

import {
  PerformersAvailableResponseSchema,
  PerformersNearbySnapshotResponseSchema,
  TaskDetailPerformerResponseSchema,
  type TaskStatus,
  TasksMyActiveQuerySchema,
  TasksMyActiveResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { now } from "../people/person";
import { requireOpen } from "../tasks/accept";
import { ENDED, findTask, taskOf } from "../tasks/rules";
import { performersNear, searchRadius } from "../tasks/search";
import { acceptedView, customerView, listItem, previewView } from "../tasks/views";
import type { World } from "../world";

const OUTCOMES: Record<string, readonly TaskStatus[]> = {
  all: ENDED,
  completed: ["completed", "paid_out", "resolved_for_performer", "resolved_partial"],
  cancelled: ["cancelled_by_customer", "cancelled_by_performer", "expired"],
  refunded: ["refunded", "resolved_for_customer"],
  disputed: ["resolved_for_performer", "resolved_partial", "resolved_for_customer"],
};
const DAY_MS = 24 * 60 * 60_000;

export const taskRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/my-active",
    query: TasksMyActiveQuerySchema,
    answer: TasksMyActiveResponseSchema,
  }).handle(({ person, query: { filter, role, outcome, period, ...where } }) => {
    const since = period === "all" ? 0 : Date.now() - Number.parseInt(period, 10) * DAY_MS;
    const mine = [...world.tasks.values()].filter((task) => {
      const { status, createdAt } = task.record;
      if (task[role] !== person) return false;
      if (filter === "active") return !ENDED.includes(status);
      return OUTCOMES[outcome]?.includes(status) && Date.parse(createdAt) >= since;
    });
    mine.sort((a, b) => b.record.createdAt.localeCompare(a.record.createdAt));
    return page(mine.map(listItem), where, ({ id }) => id);
  }),
  endpoint({
    method: "GET",
    path: "/tasks/performers-available",
    answer: PerformersAvailableResponseSchema,
  }).handle(() => ({
    count: 7,
    zoneCode: "tver",
    zoneNamePrepositional: "Твери",
    calculatedAt: now(),
  })),
  endpoint({
    method: "GET",
    path: "/tasks/:id",
    answer: TaskDetailPerformerResponseSchema,
  }).handle(({ params, person }) => {
    const task = findTask(world, params.id);
    if (task.customer === person) return { role: "customer", task: customerView(task) };
    if (task.performer === person) {
      return { role: "performer-accepted", task: acceptedView(task) };
    }
    requireOpen(task, person);
    return { role: "performer-preview", task: previewView(task) };
  }),
  endpoint({
    method: "GET",
    path: "/tasks/:id/performers-nearby-snapshot",
    answer: PerformersNearbySnapshotResponseSchema,
  }).handle(({ params, person }) => {
    const task = taskOf(world, params.id, person);
    return {
      count: performersNear(world, task).length,
      radiusM: searchRadius(task.record),
      calculatedAt: now(),
    };
  }),
];

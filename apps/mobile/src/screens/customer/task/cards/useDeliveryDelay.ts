/*
 * Turns a task's route and delivery window into a ready text about lateness, or into undefined
 * when there is nothing to tell. The category decides whether the route is asked for at all.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useCategoryRequiresIp } from "#/api/categories";
import { useTaskRoute } from "#/api/route";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { formatDurationMs } from "#/i18n/schedule";
import { cargoDeliveryDelay } from "./deliveryDelay";

/** A text for a cargo that arrives, or arrived, after its time window. */
export function useDeliveryDelay(task: TaskCustomerView, now: number): string | undefined {
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  const route = useTaskRoute(task.id, { enabled: isTransport }).data;
  // A null window end makes cargoDeliveryDelay return 0, so other categories get no text.
  const windowEnd = isTransport ? task.deliveryWindowEnd : null;
  const isRunning = task.status === "in_progress";
  const { arrived, lateMs } = cargoDeliveryDelay(windowEnd, route?.points, isRunning, now);
  if (lateMs === 0) return undefined;
  // An arrival picks the "late" wording; without one the delay still grows with now.
  return fill(arrived ? task_route.delivery_late : task_route.delivery_overdue, {
    duration: formatDurationMs(lateMs),
  });
}

import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { task_route } from "#/i18n/ru/task_route";

/** In the order in which the form of a new task offers them. */
export const operationLabels: Record<RoutePointOperation, string> = {
  pickup: task_route.op_pickup,
  dropoff: task_route.op_dropoff,
  both: task_route.op_both,
};

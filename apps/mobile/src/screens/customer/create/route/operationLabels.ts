import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { create } from "#/i18n/ru/mode/customer/create";

/** In the order in which they are offered. */
export const operationLabels: Record<RoutePointOperation, string> = {
  pickup: create.route_op_pickup,
  dropoff: create.route_op_dropoff,
  both: create.route_op_both,
};

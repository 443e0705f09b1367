import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { useCustCreateDraft } from "../draft";
import { operationAt } from "./routePoints";

/** What happens at the point: the first one always loads. */
export const usePointOperation = (key: string): RoutePointOperation =>
  useCustCreateDraft(({ routePoints }) => {
    const index = routePoints.findIndex((point) => point.key === key);
    const point = routePoints[index];
    return point ? operationAt(point, index) : "pickup";
  });
